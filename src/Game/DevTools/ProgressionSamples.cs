namespace Tolvane.QV.DevTools;

/// <summary>The screens on which heroes grow, with a few of them owned.</summary>
sealed class ProgressionSamples : ISamples
{
    public void Add()
    {
        Gallery.Add("progression/squad", static () => Squad(false));
        Gallery.Add("progression/squad-choose", static () => Squad(true), 2);
    }

    static Widget Squad(bool choosing)
    {
        Hire();
        var frame = new PopupFrame("squad_title", static () => { }) { Body = SquadUI.Template() };
        if (choosing) frame.Add(new Later(static node => node.Find<SquadUI>()!.ShowListHero()));
        return new() { Children = [new Scenery("scene/city-01"), new Dim(), frame] };
    }

    /// <summary>Does something to the sample once it is on the screen.</summary>
    sealed class Later(Action<Node> act) : Component
    {
        protected override void OnStart() => act(Node);
    }

    static void Hire()
    {
        var player = GameDataManager.GetInstance().playerData;
        (int Id, int Level, int Stars)[] heroes = [(1, 52, 3), (2, 44, 3), (3, 31, 2), (4, 40, 2), (5, 12, 1), (6, 48, 3), (8, 8, 1), (13, 26, 2)];
        foreach (var (id, level, stars) in heroes)
        {
            var row = player.listMainHeroesDB[id] = new() { charID = id, level = level, evolutionLevel = stars, enlessLevel = 1, skill1Level = 6, skill2Level = 4, skill3Level = 1 };
            if (player.GetMainHeroWithId(id) is { } hero) (hero.level, hero.evolutionLevel) = (level, stars);
            else player.AddMainHero(row);
        }
        var castles = CastleManager.GetInstance();
        castles.GetCastleData();
        if (castles.curCastleDBModel is { } castle) (castle.mainHero1, castle.mainHero2) = (1, 2);
    }
}
