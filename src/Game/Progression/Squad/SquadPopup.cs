namespace Tolvane.QV.Progression;

/// <summary>The popup to change the squad, for pages that have no room for <see cref="SquadUI"/>.</summary>
public sealed class SquadPopup : BasePopup
{
    readonly Widget squad = SquadUI.Create();

    protected override Widget Build() => new PopupFrame("squad_title") { Body = squad };

    public void Show(ChosenBattle battle)
    {
        var squadUI = squad.GetRequired<SquadUI>();
        squadUI.Battle = battle;
        squadUI.OpenChanged = isOpen =>
        {
            if (!isOpen)
                Close();
        };
        squadUI.ShowListHero();
    }
}
