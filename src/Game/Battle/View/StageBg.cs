using System.Numerics;

namespace Quellmoor.Game;

/// <summary>The place where a battle happens: its pictures, where one can walk, and who stands where at the start.</summary>
public sealed class StageBg : Component
{
    /// <summary>How high things fly over the ground on which they are thrown, in points.</summary>
    public const int FlightHeight = 80;

    /// <summary>A wide window has room for a crowd: how much farther apart its rows are seen there than they stand.</summary>
    private const float DeepOnStage = 1.6f;

    /// <summary>A party that has a stage for itself takes still more of its height.</summary>
    private const float DeepOnRoad = 2.2f;

    /// <summary>Along the road it takes what a stage is wider than the upright screen, up to this.</summary>
    private const float WidestOnStage = 1.28f;

    private int _lookedAt = -1;
    private Vector2 _apart = Vector2.One;
    private float _middle;
    private int _currentTerrainTileIndex;
    private bool _isParticleEffectEnabled = true;

    /// <summary>What the camera may show, in world units.</summary>
    public Rect CameraBound { get; set; }

    /// <summary>The height of the view in points; below 1 as usual.</summary>
    public int CameraSize { get; set; }

    /// <summary>How much of its height a wide window may show: <see cref="Camera.HighestOnStage"/>.</summary>
    public float HighestOnStage { get; set; } = Camera.CloseOnStage;

    /// <summary>How far above whom it follows the camera looks there, in world units.</summary>
    public float AboveOnStage { get; set; }

    /// <summary>Where entities move.</summary>
    public StageRect StageBound { get; set; }

    /// <summary>Where that ends behind, in world units.</summary>
    public float FarEdge => (StageBound.Y + StageBound.Height) * GameUtil.PixelToUnit;

    public Transform? SinglePlayerSpawnPoint { get; set; }

    public List<Transform> NetworkPlayerSpawnPoints { get; } = [];

    public Transform? EnemySpawnPoint { get; set; }

    public Transform? BossSpawnPoint { get; set; }

    public List<Transform> Positions { get; } = [];

    public List<Transform> OtherPositions { get; } = [];

    /// <summary>The piece of ground that goes along with the camera.</summary>
    public Transform? TerrainInstance { get; set; }

    /// <summary>What nobody walks through.</summary>
    public List<UiTransform> CollisionObjects { get; } = [];

    /// <summary>How wide one piece of ground is, in world units; without it nothing goes along.</summary>
    public float BgTerrainWidth { get; set; }

    /// <summary>A strip on which one fights to the left and right, unlike a town.</summary>
    public bool IsBeltScroll { get; set; }

    /// <summary>How much farther apart the rows of a crowd are drawn than they stand; 1 as they stand.</summary>
    public float RowsApart { get; set; } = 1;

    /// <summary>How much farther apart everybody is seen than he stands, along the field and across it. Rules never see it.</summary>
    public Vector2 Apart
    {
        get
        {
            LookAtStage();
            return _apart with { Y = _apart.Y * RowsApart };
        }
    }

    /// <summary>How deep the ground is on which everybody is seen, in world units.</summary>
    public float SeenDepth => StageBound.Height * Apart.Y * GameUtil.PixelToUnit;

    /// <summary>How much deeper the ground itself is seen than it is.</summary>
    public float GroundDepth => Apart.Y / RowsApart;

    /// <summary>How far aside the ground itself is seen, in world units: it goes with those who stand on it.</summary>
    public float GroundShift => (1 - Apart.X) * _middle;

    /// <summary>By how much its near edge is seen lower, in world units.</summary>
    public float EdgeShift => (GroundDepth - 1) * StageBound.Height * GameUtil.PixelToUnit;

    /// <summary>How large the fighters of a crowd are drawn.</summary>
    public float FigureSize { get; set; } = 1;

    /// <summary>Who is seen larger than all others there.</summary>
    public StageGiant Giant { get; } = new();

    /// <summary>The light that falls on all who stand there.</summary>
    public Color Light { get; set; } = Color.White;

    public SceneObject? ParticlesRoot { get; set; }

    /// <summary>One stands on each piece of ground round the camera.</summary>
    public List<SceneObject> Particles { get; } = [];

    public bool CanManualZoom { get; set; }

    /// <summary>
    /// Where whoever stands there is seen, as a way from there, in world units. Of the rows the farthest stays where it is and others come
    /// nearer; to the sides everybody moves away from the middle of the picture.
    /// </summary>
    /// <param name="lift">How high it is above that place.</param>
    /// <param name="isFighter">Whether it is somebody who stands there.</param>
    public Vector2 FindShift(Vector2 place, float lift = 0, bool isFighter = false)
    {
        var (near, far) = (StageBound.Y * GameUtil.PixelToUnit, FarEdge);
        // A pet that was left behind the field comes to its edge.
        var toEdge = new Vector2(0, isFighter && IsBeltScroll ? Math.Min(0, far - place.Y) : 0);
        var apart = Apart;
        if (apart == Vector2.One)
            return toEdge;
        var spread = (apart - Vector2.One) * new Vector2(place.X - _middle, Math.Clamp(place.Y, near, far) - far);
        return spread + toEdge + (isFighter ? Vector2.Zero : Giant.FindShift(place.X, lift));
    }

    /// <summary>Finds once a frame how much room there is, and round what: whatever belongs together moves together.</summary>
    private void LookAtStage()
    {
        if (_lookedAt == Clock.Frame)
            return;
        _lookedAt = Clock.Frame;
        _apart = Vector2.One;
        if (!IsBeltScroll || Display.Stage is null || GameUtil.GetCamera() is not { } eye || !eye.IsAlive()
            || eye.Owner.Get<CameraController>() is not { } camera)
            return;
        // In a story everybody is to be seen, also those who stand last.
        _apart.X = StageView.Now is { IsStory: true } ? 1 : Math.Clamp(camera.ScreenSize.X / camera.UprightSize.X, 1, WidestOnStage);
        _apart.Y = RowsApart > 1 ? 1 : GM.IsWorld<EntityStageWorld>() ? DeepOnRoad : DeepOnStage;
        _middle = camera.Owner.Transform.Position.X;
        Giant.Follow();
    }

    /// <summary>Moves the ground to the piece that the camera shows.</summary>
    public void UpdateBg(Vector3 cameraPosition)
    {
        if (BgTerrainWidth <= 0)
            return;
        var tile = (int)((cameraPosition.X + BgTerrainWidth / 2) / BgTerrainWidth);
        if (tile == _currentTerrainTileIndex)
            return;
        _currentTerrainTileIndex = tile;
        if (TerrainInstance is { } terrain)
            terrain.Position = terrain.Position with { X = BgTerrainWidth * tile };
        if (_isParticleEffectEnabled)
            RefreshParticlePosition();
    }

    /// <summary>Lays particles over the ground from one piece before the camera's on; those left behind go to the other end.</summary>
    public void RefreshParticlePosition()
    {
        var (count, tile) = (Particles.Count, _currentTerrainTileIndex);
        for (var i = 0; i < count; i++)
        {
            var group = Particles[(tile % count + i + count) % count].Transform;
            group.Position = group.Position with { X = BgTerrainWidth * (tile + i - 1) };
        }
    }

    public void SetParticleEffectEnabled(bool enabled)
    {
        _isParticleEffectEnabled = enabled;
        ParticlesRoot?.SetActive(enabled);
        if (enabled && ParticlesRoot is not null)
            RefreshParticlePosition();
    }
}

/// <summary>Brings the place of a battle and lets it go along with the camera.</summary>
public sealed class StageBgSystem : ReactiveSystem
{
    private SceneObject? _bgInstance;
    private SceneObject? _endLight;
    private StageBg? _stageBg;
    private bool _particleEffectEnabled = true;

    public StageBg? GetStageBg => _stageBg;

    public override EntitySystemIds GetSystemId() => EntitySystemIds.StageBg;

    public override List<EntityComponentIds> GetTriggerComponentIds() => [EntityComponentIds.Player];

    /// <summary>Brings the landscape; without such a place the battle happens on nothing.</summary>
    public void CreateBg(string templateName)
    {
        _bgInstance = GameObjectPoolManager.Instance.SpawnGameObject(GameObjectPoolIds.Bg, templateName, Vector3.Zero);
        _stageBg = _bgInstance?.Get<StageBg>();
        if (_stageBg is null)
            return;
        GameUtil.SetStageRect(_stageBg.StageBound);
        _particleEffectEnabled = GameOptionUtil.StageBgParticleEffect;
        _stageBg.SetParticleEffectEnabled(_particleEffectEnabled);
    }

    /// <summary>The battle is over; after a defeat there are no winners.</summary>
    public void ShowEnd(List<Entity> winners)
    {
        HideEnd();
        _endLight = new SceneObject("end", _bgInstance);
        _endLight.Add<EndLight>().Winners = winners;
        ShowRings(false);
    }

    public void HideEnd()
    {
        _endLight?.DestroyNow();   // the next fight may begin in this frame
        _endLight = null;
        ShowRings(true);
    }

    public override void ExecuteOnce()
    {
        if (_stageBg is null)
            return;
        if (_stageBg.IsBeltScroll && GameUtil.GetCamera() is { } camera && camera.IsAlive())
            _stageBg.UpdateBg(camera.Owner.Transform.Position);
        if (_particleEffectEnabled == GameOptionUtil.StageBgParticleEffect)
            return;
        _particleEffectEnabled = !_particleEffectEnabled;
        _stageBg.SetParticleEffectEnabled(_particleEffectEnabled);
    }

    public override void Clear()
    {
        base.Clear();
        HideEnd();
        if (_bgInstance is not null)
            GameObjectPoolManager.Instance.DespawnGameObject(GameObjectPoolIds.Bg, _bgInstance);
        _bgInstance = null;
        _stageBg = null;
    }

    private void ShowRings(bool isOn) => _stageBg?.Owner.Get<TeamRings>()?.Enabled = isOn;
}
