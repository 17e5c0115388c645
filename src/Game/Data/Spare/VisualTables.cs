namespace Quellmoor.Game;

/// <summary>Moments of the windows that have a sound.</summary>
public enum UI_SOUND_CATEGORY
{
    Button, GatchaOpen, GatchaSpeical, GatchaNormal, QuestComplete, AcountLevelUp, Alram, Enhance, Mix, Reward, ClearStage, MAX,
}

/// <summary>Kept as data: nothing loads it.</summary>
public sealed class VisualEffectGroupTable : KeyedTable<int, VisualEffectGroupTable.VisualEffectGroupData>
{
    public sealed class VisualEffectGroupData
    {
        public int idx;
        public int duration_ratio;
        public int delay_remove_ratio;
        public int max_count;
        public List<int> items;
    }

    protected override int KeyOf(VisualEffectGroupData row) => row.idx;
}

/// <summary>Kept as data: nothing loads it.</summary>
public sealed class UiSoundTable : KeyedTable<UI_SOUND_CATEGORY, UiSoundTable.UiSoundData>
{
    public sealed class UiSoundData
    {
        public UI_SOUND_CATEGORY category;
        public string fx_name;
    }

    protected override UI_SOUND_CATEGORY KeyOf(UiSoundData row) => row.category;
}
