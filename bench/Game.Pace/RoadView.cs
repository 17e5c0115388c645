namespace Quellmoor.Game.Pace;

/// <summary>What one would see of two minutes on the road: whether the party is in the picture, and how many Strays hide it.</summary>
internal sealed class RoadView
{
    private const int Pictures = 60, TicksOfPicture = 2 * TickController.BaseFPS, Minutes = 2;

    /// <summary>The menu covers so much of an upright screen.</summary>
    private const float Menu = 0.44f;

    /// <summary>Points: where a hero's face is, and how much of it may be hidden sideways before one misses it.</summary>
    private const int HeightOfFace = 110, WidthOfFace = 60, HeightOfStray = 150, Edge = 40;

    private readonly List<int> strays = [];
    private int heroes, outside, hidden, picturesWithout, blows, minimum = int.MaxValue;
    private long kills;

    /// <summary>The party that the account has, at this stage.</summary>
    public static RoadView Look(int stageIdx, PlayedAccount account)
    {
        var view = new RoadView();
        // Heard before the battle hears it: who falls by the blow still stands.
        GameEventManager.Instance.AddObserver<ActorDamageEvent>(view.Count);
        using (var battle = new FieldBattle(BATTLE_TYPE.STAGE, stageIdx))
        {
            GM.Instance!.Pause();   // each tick has a frame of its own
            CameraEffectController.Instance.SetViewportBottom(Menu);
            for (var picture = 0; picture < Pictures; picture++)
            {
                view.kills += battle.Run(TicksOfPicture, ShowFrame);
                view.Judge();
            }
        }
        GameEventManager.Instance.RemoveObserver<ActorDamageEvent>(view.Count);
        return view;

        void ShowFrame()
        {
            account.Pass(1.0 / TickController.BaseFPS);
            MainLoop.RunFrame();
        }
    }

    public override string ToString()
    {
        strays.Sort();
        return $"{kills / Minutes} kills a minute\t{(double)blows / Math.Max(1, kills):0.0} blows each\tStrays in the picture {strays[strays.Count / 2]}, at most {strays[^1]}\t"
            + $"heroes outside {100.0 * outside / heroes:0.0} %, in {picturesWithout} of {Pictures} pictures\tfaces free {100 - 100.0 * hidden / heroes:0} %, at worst {minimum} %";
    }

    private void Count(ActorDamageEvent hit)
    {
        if (hit.DamageType != DAMAGE_TYPE.MISS && GM.FindEntity(hit.DamagedTarget) is { } hurt && hurt.GetMonster() is not null && hurt.GetInfo().IsAlive)
            blows++;
    }

    private void Judge()
    {
        var contexts = GM.GetContexts();
        var shown = contexts.GetSystems().GetSystem<StageCameraSystem>()!.Bounds;
        var monsters = contexts.Monster.Monsters.Where(static monster => monster.GetInfo().IsAlive).Select(Place)
            .Where(place => place.X > shown.Min.X && place.X < shown.Max.X).ToList();
        var party = contexts.Player.Players.Concat(contexts.Hero.Heros).Where(static hero => hero.GetInfo().IsAlive).Select(Place).ToList();
        strays.Add(monsters.Count);
        heroes += party.Count;
        var absent = party.Count(place => place.X < shown.Min.X + Edge || place.X > shown.Max.X - Edge);
        outside += absent;
        picturesWithout += absent > 0 ? 1 : 0;
        // Who stands lower on the field stands in front.
        var covered = party.Count(hero => monsters.Exists(monster =>
            monster.Y < hero.Y && monster.Y + HeightOfStray > hero.Y + HeightOfFace && Math.Abs(monster.X - hero.X) < WidthOfFace));
        hidden += covered;
        if (party.Count > 0)
            minimum = Math.Min(minimum, 100 - 100 * covered / party.Count);

        static Point Place(Entity entity)
        {
            var transform = entity.GetTransform();
            return transform.Position + transform.ViewOffset.ToInt();
        }
    }
}
