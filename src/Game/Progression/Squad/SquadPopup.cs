namespace Tolvane.QV.Progression;

/// <summary>Changes who goes into battle, for pages that have no room for the squad.</summary>
public sealed class SquadPopup : BasePopup
{
    readonly Widget squad = SquadUI.Template();

    protected override Widget Build() => new PopupFrame("squad_title") { Body = squad };

    public void Show(ChosenBattle battle)
    {
        var choice = squad.Need<SquadUI>();
        choice.Battle = battle;
        choice.Choosing = open =>
        {
            if (!open)
                Close();
        };
        choice.ShowListHero();
    }
}
