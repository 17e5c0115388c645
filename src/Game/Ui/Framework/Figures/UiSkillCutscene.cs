/*
 * Queues heroes, sends them one after another through a band and opens, flashes and closes that
 * band. AddCutscene only appends to a list; OnFrame then counts down the spawn delay, advances the
 * entries from newest to oldest, and fades the band last. An entry without an instance is waiting,
 * one with an instance is on screen until its time is up and it returns to the pool. The band has
 * its own countdown, which each new hero sets back to full, so it stays open through a series.
 */
using System.Numerics;

namespace Quellmoor.Game;

/// <summary>Heroes rush through a band across the battle when they use a skill.</summary>
public sealed class UiSkillCutscene : Component
{
    private const string Sound = "skill_cutscene_start";
    /// <summary>
    /// Matches the way of UiSkillCutsceneSlot: 0.25 rushing in, 1 drifting and 0.25 rushing out.
    /// Change them together, else a hero is taken away early or lingers outside.
    /// </summary>
    private const float LIFE_TIME = 1.5f;
    /// <summary>
    /// Shorter than a hero's life, so the next may come while the last is still there; MakeRoom
    /// then sends the last one out.
    /// </summary>
    private const float SPAWN_DELAY = 0.7f;
    /// <summary>
    /// Seconds for the band to open, to close, and for the flash to die down.
    /// </summary>
    private const float FADE_DELAY = 0.25f;

    /// <summary>How white it flashes.</summary>
    private const float Glare = 0.7f;

    /// <summary>Many heroes use more skills than there is time for. Who has waited so long is left out, else he would come minutes after his skill.</summary>
    private const float LongestWait = 1.5f;

    private readonly List<CutsceneSlotInfo> _cutsceneSlotInfoList = [];
    private SpawnPool _spawnPool;
    private UiTransform _maskPannel;
    private UiTransform _groupPannel;
    private Graphic _spineBg;
    private Graphic? _spineFg1;
    private Graphic? _spineFg2;
    /// <summary>
    /// Seconds the band has left, counted down; an entry's duration counts up instead.
    /// </summary>
    private float _cutsceneDuration;
    private float _spawnDelay;
    private float _graphicAlpha;
    private float _prevGraphicAlpha;

    /// <summary>That of whoever came last.</summary>
    private Color _light = Color.White;

    /// <summary>
    /// Still true while the band closes after the last hero has gone.
    /// </summary>
    public bool IsOpen => _cutsceneSlotInfoList.Count > 0 || _cutsceneDuration > 0;

    public void AddCutscene(string prefabName) => _cutsceneSlotInfoList.Add(new CutsceneSlotInfo(prefabName));

    /// <summary>Something greater happens: the band closes.</summary>
    public void GiveWay()
    {
        // Those still waiting are dropped; those on screen are moved on to 1.25 seconds at least,
        // so that they and the band end within 0.25.
        _cutsceneSlotInfoList.RemoveAll(static info => info.instance is null);
        foreach (var info in _cutsceneSlotInfoList)
            info.duration = Math.Max(info.duration, LIFE_TIME - FADE_DELAY);
        _cutsceneDuration = Math.Min(_cutsceneDuration, FADE_DELAY);
    }

    public void Clear()
    {
        // Instances go back to the pool before the list is emptied, since the list is what
        // remembers them.
        foreach (var info in _cutsceneSlotInfoList)
        {
            if (info.instance is not null)
                _spawnPool.Despawn(info.instance);
        }
        _cutsceneSlotInfoList.Clear();
        _cutsceneDuration = _spawnDelay = _graphicAlpha = _prevGraphicAlpha = 0;
        SetGraphicAlpha(0);
    }

    protected override void OnStarted() => SetGraphicAlpha(0);

    protected override void OnFrame()
    {
        if (_spawnDelay > 0)
            _spawnDelay -= Clock.Delta;
        // The newest first: it is the skill that the player sees.
        for (var i = _cutsceneSlotInfoList.Count - 1; i >= 0; i--)
            Advance(_cutsceneSlotInfoList[i]);
        if (_cutsceneDuration > 0)
            Fade();
    }

    /// <summary>
    /// Removes no entry but the one it is given, which the backward loop in OnFrame can bear.
    /// </summary>
    private void Advance(CutsceneSlotInfo info)
    {
        if (info.instance is null)
        {
            info.waited += Clock.Delta;
            // The first to spawn renews the delay, so the older ones wait on. Of four added at
            // once, the newest comes at 0 seconds, the next at about 0.7 and 1.4, and the oldest
            // is dropped after 1.5.
            if (_spawnDelay <= 0)
                SpawnCutsceneSlot(info);
            else if (info.waited > LongestWait)
                _cutsceneSlotInfoList.Remove(info);
            return;
        }
        info.duration += Clock.Delta;
        if (info.duration < LIFE_TIME)
            return;
        _spawnPool.Despawn(info.instance);
        _cutsceneSlotInfoList.Remove(info);
    }

    private void SpawnCutsceneSlot(CutsceneSlotInfo info)
    {
        if (_spawnPool.CreateSlot<UiSkillCutsceneSlot>(_maskPannel.Owner) is not { } slot)
        {
            // Without a slot the entry is given up rather than tried again every frame.
            _cutsceneSlotInfoList.Remove(info);
            return;
        }
        // The newcomer's instance is assigned only after this loop, so he is not told to leave
        // himself.
        foreach (var shown in _cutsceneSlotInfoList)
            shown.instance?.Get<UiSkillCutsceneSlot>()?.MakeRoom();
        _spawnDelay = SPAWN_DELAY;
        _cutsceneDuration = LIFE_TIME;
        info.instance = slot.Owner;
        slot.StartCutscene(info.PrefabName);
        // Read after StartCutscene, because the colour comes from the figure set there.
        _light = slot.Light;
        slot.Owner.MoveToFront();
        SoundManager.Instance.PlayEffectSound(Sound);
    }

    /// <summary>While one follows the other the band stays.</summary>
    private void Fade()
    {
        _cutsceneDuration -= Clock.Delta;
        // Closing: with 0.1 seconds left the alpha is 0.4, and the last step ends at 0 even when
        // the time overshoots. Opening adds to the present alpha instead, so a band that is
        // already open does not blink when a new hero restarts the countdown.
        if (_cutsceneDuration <= FADE_DELAY)
            _graphicAlpha = Math.Max(0, _cutsceneDuration / FADE_DELAY);
        else if (LIFE_TIME - _cutsceneDuration <= FADE_DELAY)
            _graphicAlpha += Clock.Delta / FADE_DELAY;
        else
            _graphicAlpha = 1;
        // Comes before Shine, which needs the clamped alpha and gives the background back its
        // colour after SetGraphicAlpha has painted it white.
        UpdateGraphicAlpha();
        Shine();
    }

    /// <summary>The band opens like an eye, and flashes white whenever somebody comes.</summary>
    private void Shine()
    {
        // Runs from 1 to 0 in the first 0.25 seconds after a spawn: a delay of 0.7 gives 1, 0.575
        // gives 0.5, and 0.45 or less gives 0.
        var flash = Math.Max(0, (_spawnDelay - (SPAWN_DELAY - FADE_DELAY)) / FADE_DELAY);
        _spineBg.Color = Color.Lerp(_light, Color.White, flash * Glare) with { A = _graphicAlpha };
        _groupPannel.LocalScale = new Vector3(1, _graphicAlpha, 1);
    }

    private void UpdateGraphicAlpha()
    {
        _graphicAlpha = Math.Clamp(_graphicAlpha, 0, 1);
        if (_graphicAlpha == _prevGraphicAlpha)
            return;
        SetGraphicAlpha(_graphicAlpha);
        _prevGraphicAlpha = _graphicAlpha;
    }

    private void SetGraphicAlpha(float alpha)
    {
        var color = Color.White with { A = alpha };
        _spineBg.Color = color;
        _spineFg1?.Color = color;
        _spineFg2?.Color = color;
    }

    /// <summary>A figure that waits for its turn or has it.</summary>
    private sealed class CutsceneSlotInfo(string prefabName)
    {
        public float duration;
        public float waited;
        /// <summary>
        /// Null while the hero waits; set once he is on screen.
        /// </summary>
        public SceneObject? instance;

        public string PrefabName => prefabName;
    }
}
