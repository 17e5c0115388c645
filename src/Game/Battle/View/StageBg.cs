using System.Numerics;

namespace Quellmoor.Game;

/// <summary>The place where a battle happens: its pictures, where one can walk, and who stands where at the start.</summary>
public sealed class StageBg : Component
{
    /// <summary>How high things fly over the ground on which they are thrown; in world units.</summary>
    public const float FlightHeight = 0.8f;

    private int _currentTerrainTileIndex;
    private bool _isParticleEffectEnabled = true;

    /// <summary>What the camera may show, in world units.</summary>
    public Rect CameraBound { get; set; }

    /// <summary>The height of the view in points; below 1 as usual.</summary>
    public int CameraSize { get; set; }

    /// <summary>Where entities move.</summary>
    public StageRect StageBound { get; set; }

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

    public bool IsBeltScroll { get; set; }

    /// <summary>How much farther apart the rows of a crowd are drawn than they stand; 1 as they stand.</summary>
    public float RowsApart { get; set; } = 1;

    /// <summary>How large the fighters of a crowd are drawn.</summary>
    public float FigureSize { get; set; } = 1;

    /// <summary>The light that falls on all who stand there.</summary>
    public Color Light { get; set; } = Color.White;

    public SceneObject? ParticlesRoot { get; set; }

    /// <summary>One stands on each piece of ground round the camera.</summary>
    public List<SceneObject> Particles { get; } = [];

    public bool CanManualZoom { get; set; }

    /// <summary>
    /// By how much somebody is drawn higher than he stands, in world units: who is farthest away stays there, others come nearer.
    /// </summary>
    public float FindShift(float height)
    {
        var (near, far) = (StageBound.Y * GameUtil.PixelToUnit, (StageBound.Y + StageBound.Height) * GameUtil.PixelToUnit);
        return (RowsApart - 1) * (Math.Clamp(height, near, far) - far);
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
        if (_bgInstance is not null)
            GameObjectPoolManager.Instance.DespawnGameObject(GameObjectPoolIds.Bg, _bgInstance);
        _bgInstance = null;
        _stageBg = null;
    }
}
