using System.Collections;
using System.Numerics;

namespace Quellmoor.Game;

/// <summary>Sets off a small firework over an element, and once more for each further reason.</summary>
public sealed class UiParticleContoller : Component
{
    /// <summary>Its template.</summary>
    public string PrefabName = "";

    public UiTransform? ParentTransorm;

    /// <summary>Seconds it lives after the last reason.</summary>
    public float DelayTime = 1;

    private ParticleView? _uiParticle;
    private SceneObject? _instance;
    private bool _isPlay;

    public void Play()
    {
        if (PrefabName.Length == 0 || !ParentTransorm.IsAlive())
            return;
        _isPlay = true;
        if (_instance.IsAlive())
            return;
        _instance = GameObjectPoolManager.Instance.SpawnUiPrefab(PrefabName, ParentTransorm.Owner);
        if (_instance is null)
        {
            Log.Error($"Prefab \"{PrefabName}\" is null");
            return;
        }
        var pivot = Vector2.Clamp(ParentTransorm.Pivot, Vector2.Zero, Vector2.One);
        _instance.Transform.LocalPosition = new Vector3((new Vector2(0.5f) - pivot) * ParentTransorm.Size, ParentTransorm.LocalPosition.Z);
        _instance.Transform.LocalScale = Vector3.One;
        _uiParticle = _instance.GetBelow<ParticleView>();
        // On the shared runner it comes to its end when this object is hidden.
        CoroutineManager.Instance.StartRoutine(DelayDespawn());
    }

    private IEnumerator DelayDespawn()
    {
        while (true)
        {
            _isPlay = false;
            yield return CoroutineManager.Waitforseconds(DelayTime);
            if (!_isPlay)
                break;
            _uiParticle?.Play();
        }
        GameObjectPoolManager.Instance.DespawnUiPrefab(_instance);
        _instance = null;
        _uiParticle = null;
    }
}
