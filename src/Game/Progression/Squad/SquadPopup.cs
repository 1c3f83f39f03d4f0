namespace Tolvane.QV.Progression;

/// <summary>Changes who goes into battle, for pages that have no room for the squad.</summary>
public sealed class SquadPopup : BasePopup
{
    readonly Widget squad = SquadUI.Create();

    protected override Widget Build() => new PopupFrame("squad_title") { Body = squad };

    public void Show(ChosenBattle battle)
    {
        var choice = squad.GetRequired<SquadUI>();
        choice.Battle = battle;
        choice.OpenChanged = open =>
        {
            if (!open)
                Close();
        };
        choice.ShowListHero();
    }
}
