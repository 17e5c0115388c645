/*
 * Shows a stage with four figures, their battle displays and invented blows, without a real
 * battle. OnCreated sets up camera, place, game world and displays in that order, then makes the
 * figures and ties each to an entity through Display. After that OnFrame sends a random blow to
 * the displays at intervals, and OnLateFrame moves the camera and the figures. A figure's index in
 * heroes serves as its entity guid too.
 */
using System.Numerics;
using Quellmoor.Engine;
using Quellmoor.Game;

namespace Quellmoor.Gallery;

/// <summary>A place of battles with a party in it, its displays and some blows; the camera wanders.</summary>
public sealed class UiLandscapeWindow : Component
{
    private const float ShownPoints = 1519;
    /// <summary>
    /// Share of the screen's height below the view of the camera, which takes the other 0.5625.
    /// </summary>
    private const float Bottom = 0.4375f;

    private static readonly string[] party = ["heroine_sword", "knight", "witch", "heroine_bow"];

    private readonly List<SkeletonController> heroes = [];
    private CameraController? camera;
    private StageBg? place;
    private UiBattleWindow? displays;
    private float untilBlow;

    /// <summary>
    /// Must be set before OnCreated runs, which builds the name of the stage from it.
    /// </summary>
    public string Scene { get; set; } = "";

    protected override void OnCreated()
    {
        // The gallery's backdrop fills the whole canvas with an opaque colour. First throws if
        // there is none.
        Owner.Parent!.Children.First(static child => child.Name == "backdrop").Destroy();
        camera = new SceneObject("camera").Add<CameraController>();
        camera.Camera.Viewport = new Rect(0, Bottom, 1, 1 - Bottom);
        camera.Camera.Size = ShownPoints / 200;
        GameUtil.SetCamera(camera.Camera);
        place = StageScenery.Make($"stage_{Scene}", new SceneObject("place"))!.Get<StageBg>()!;
        camera.Boundaries = (place.CameraBound.Min.X, place.CameraBound.Max.X, place.CameraBound.Min.Y, place.CameraBound.Max.Y);
        camera.Target = new SceneObject("focus").Transform;
        // Started before the loop, because Display takes its entities from GM.
        new SceneObject("battle").Add<GameManager>().PlayWorld<QuietWorld>(false);
        displays = Templates.Make(nameof(UiBattleWindow), Owner)!.Get<UiBattleWindow>()!;
        for (var i = 0; i < party.Length; i++)
        {
            var hero = new SceneObject(party[i]).Add<SkeletonController>();
            hero.Data = SkeletonData.Find(party[i]);
            hero.PlaceLight = place.Light;
            hero.Initialize();
            hero.PlayAnimation("run", true);
            hero.Show();
            heroes.Add(hero);
            Display(hero.Owner.Transform, i == 0 ? ACTOR_TYPE.BOSS : ACTOR_TYPE.HERO);
            // The first of the party stands alone as the boss; the others use spawn points 0 to 2,
            // so the stage needs at least three of them.
            hero.Owner.Transform.Position = i == 0 ? place.SinglePlayerSpawnPoint!.Position : place.NetworkPlayerSpawnPoints[i - 1].Position;
        }
    }

    protected override void OnLateFrame()
    {
        // Swings smoothly from 0 to the full width and back: with a width of 10 the target is at 0
        // when the clock is 0, at 5 when it is 2π and at 10 when it is 4π. It is set before Move,
        // so the camera follows this frame's place.
        camera!.Target!.Position = new Vector3((1 - MathF.Cos((float)Clock.Now / 4)) * place!.CameraBound.Width / 2, 0, 0);
        camera.Move();
        foreach (var hero in heroes)
        {
            hero.OnFrameMove(Clock.Delta, true);
            hero.RebuildMesh();
        }
    }

    protected override void OnFrame()
    {
        untilBlow -= Clock.Delta;
        if (untilBlow > 0)
            return;
        // Set anew rather than added to, so a long frame brings one blow and not several. As the
        // field starts at zero, the first blow falls at once.
        untilBlow = 0.25f;
        // Used as guid and, below, as index in heroes. The two agree only while entities are
        // numbered from 0 in the order in which the party is made.
        var guid = (uint)Dice.Views.Next(0, party.Length);
        var left = Dice.Views.Next(1, 1000);
        displays!.OnUpdateBattleHud(new UiUpdateBattleHudEvent().SetEntityGuid(guid).SetHp(left).SetMaxHp(1000));
        displays.OnDamage(new UiDamageEvent().SetEntityGuid(guid).SetDamageValue(((long)left * 731).ToPrice())
            .SetDamageType((DAMAGE_TYPE)Dice.Views.Next(0, (int)DAMAGE_TYPE.MISS)).SetTeamType((TEAM_TYPE)Dice.Views.Next(0, 2))
            .SetPosition(heroes[(int)guid].Owner.Transform.Position + new Vector3(0, 2, 0)));
    }

    private void Display(Transform figure, ACTOR_TYPE type)
    {
        var entities = GM.GetEntities();
        var entity = entities.CreateEntity(entities.GetNewGuid())!;
        entity.AddInfo();
        // The entity gets the transform of a figure that already exists, so that its display has
        // something to follow.
        entity.AddRender().ThisTransform = figure;
        displays!.OnAddHud(new UiAddHudEvent().SetGuid(entity.Guid).SetActorType(type).SetName("").SetSlotIdx(-1));
        if (displays.TryGetBattleHud(entity.Guid, out var hud) && type == ACTOR_TYPE.BOSS)
            hud!.SetChatBubble("물러서지 마!", 0);
    }

    /// <summary>
    /// Both steps are empty, so PlayWorld brings no actors or systems of its own and the party is
    /// made here alone.
    /// </summary>
    private sealed class QuietWorld : EntityWorld
    {
        public override void CreateActor() { }

        public override void CreateSystem() { }
    }
}
