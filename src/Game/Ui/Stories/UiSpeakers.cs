using System.Numerics;

namespace Quellmoor.Game;

/// <summary>The large figures of those who speak to the player: who stands where, how they come and go, what they feel.</summary>
public sealed class UiSpeakers : Component
{
    private const float BlendSeconds = 0.5f;
    public const string StandAnimation = "idle0";

    private static readonly Color listening = new(0.5f, 0.5f, 0.5f, 1);

    private readonly SkeletonView[] _spineCharacters = new SkeletonView[6];
    private readonly SceneObject[] _emotionSlots = new SceneObject[6];

    /// <summary>Speakers and their places.</summary>
    private readonly Dictionary<int, int> _mapCharacter = [];

    public int MaxCharNum => _spineCharacters.Length;

    public bool Contains(int charIdx) => _mapCharacter.ContainsKey(charIdx);

    public SkeletonView FigureOf(int charIdx) => _spineCharacters[_mapCharacter[charIdx]];

    /// <summary>What is moved about: the figure stands in it as its row says.</summary>
    public UiTransform HolderOf(int charIdx) => FigureOf(charIdx).Owner.Parent!.Ui;

    /// <summary>False when nobody knows such a speaker, or all places are taken.</summary>
    public bool Add(int charIdx)
    {
        if (_mapCharacter.Count >= MaxCharNum || TableManager.Instance.DialogueCharTableData.FindData(charIdx) is not { } row)
            return false;
        var slot = 0;
        while (_mapCharacter.ContainsValue(slot))
            slot++;
        var figure = _spineCharacters[slot];
        var emotion = _emotionSlots[slot];
        Tweens.Kill(figure);
        figure.Color = Color.White;   // whoever stood there before may have faded away
        // The heroine speaks as she fights.
        var weapon = charIdx == GameUtil.MAIN_HERO_IDX ? GameUtil.GetOrbActorIdx(UserManager.Instance.StatData) : 0;
        var prefab = TableManager.Instance.ActorTableData.FindData(weapon)?.prefab ?? row.stand_prefab;
        figure.SetActor(prefab, StandAnimation, matchRectTrans: true);
        if (weapon != 0)
            figure.SpineSetHeroEquipment(weapon);
        figure.Owner.Transform.LocalScale = new Vector3(row.scale * GameUtil.RatioToValue);
        figure.Owner.Transform.LocalPosition = new Vector3(row.offset_x, row.offset_y, 1);
        emotion.Transform.LocalPosition = new Vector3(row.emoticon_x, row.emoticon_y, 1);
        emotion.SetActive(true);
        _mapCharacter.Add(charIdx, slot);
        return true;
    }

    public void Clear()
    {
        for (var i = 0; i < MaxCharNum; i++)
        {
            _spineCharacters[i].Owner.SetActive(false);
            _emotionSlots[i].SetActive(false);
        }
        _mapCharacter.Clear();
    }

    /// <summary>Also lets the speaker show what it feels. True when it leaves: its place is free, and its figure stays as the effect leaves it.</summary>
    public bool Show(int charIdx, List<DIALOGUE_EFFECT_TYPE> effects, string emoticon)
    {
        var figure = FigureOf(charIdx);
        var isLeaving = false;
        foreach (var effect in effects)
        {
            switch (effect)
            {
                case DIALOGUE_EFFECT_TYPE.IN:
                    figure.Color = Color.White;
                    break;
                case DIALOGUE_EFFECT_TYPE.OUT:
                    figure.Owner.SetActive(false);
                    break;
                case DIALOGUE_EFFECT_TYPE.FADE_IN:
                    figure.Color = Color.Black;
                    figure.Tint(Color.White, BlendSeconds);
                    break;
                case DIALOGUE_EFFECT_TYPE.FADE_OUT:
                    figure.Tint(new Color(0, 0, 0, 0), BlendSeconds);
                    break;
                case DIALOGUE_EFFECT_TYPE.SHAKE:
                    figure.Owner.Get<TransCurveMover>()?.Replay();
                    break;
                default:
                    break;
            }
            isLeaving |= effect is DIALOGUE_EFFECT_TYPE.OUT or DIALOGUE_EFFECT_TYPE.FADE_OUT
                or DIALOGUE_EFFECT_TYPE.SLIDE_OUT_L or DIALOGUE_EFFECT_TYPE.SLIDE_OUT_R;
        }
        // Who waits for an answer keeps the face of the question.
        if (!effects.Contains(DIALOGUE_EFFECT_TYPE.CHOICE_BUTTON))
            figure.Skeleton.SetFace(emoticon);
        if (!string.IsNullOrEmpty(emoticon))
            UiUtil.PlayEmoticon(emoticon, _emotionSlots[_mapCharacter[charIdx]], 1);
        if (isLeaving)
            _mapCharacter.Remove(charIdx);
        return isLeaving;
    }

    /// <summary>Everybody else is out of sight.</summary>
    public void ShowOnly(int charIdx)
    {
        for (var i = 0; i < MaxCharNum; i++)
        {
            _spineCharacters[i].Owner.SetActive(i == _mapCharacter[charIdx]);
            _emotionSlots[i].SetActive(i == _mapCharacter[charIdx]);
        }
    }

    /// <summary>The others step back into the dark.</summary>
    public void Light(int charIdx)
    {
        foreach (var (speaker, slot) in _mapCharacter)
            _spineCharacters[slot].Tint(speaker == charIdx ? Color.White : listening, BlendSeconds);
        if (Contains(charIdx))
            HolderOf(charIdx).Owner.MoveToFront();
    }
}
