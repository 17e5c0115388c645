namespace Quellmoor.Game;

/// <summary>The channels of the chat.</summary>
public enum CHAT_CHANNEL
{
    NATIONAL, GLOBAL, GUILD, TOWN, WHISPER, MAX,
}

/// <summary>Words that a nickname may not contain.</summary>
public sealed class NicknameFilterTable : GroupedPairTable<char, char, int, NicknameFilterTable.NicknameFilterData>
{
    public sealed class NicknameFilterData
    {
        public char word_group;
        public int idx;
        public string word;
    }

    protected override (char, int) KeysOf(NicknameFilterData row) => (row.word_group, row.idx);

    protected override char GroupOf(NicknameFilterData row) => row.word_group;
}

/// <summary>Words that are masked or refused in chat.</summary>
public sealed class WordFilterTable : GroupedPairTable<char, char, int, WordFilterTable.WordFilterData>
{
    public sealed class WordFilterData
    {
        public char word_group;
        public int idx;
        public string word;
    }

    protected override (char, int) KeysOf(WordFilterData row) => (row.word_group, row.idx);

    protected override char GroupOf(WordFilterData row) => row.word_group;
}

/// <summary>The chat channels that the server can put the player in.</summary>
public sealed class ChatChannelTable : KeyedTable<string, ChatChannelTable.ChatChannelData>
{
    public sealed class ChatChannelData
    {
        public string channel_name;
        public int max_user;
        public CHAT_CHANNEL channel_type;
        public string name_idx;
    }

    protected override string KeyOf(ChatChannelData row) => row.channel_name;
}

/// <summary>When made-up players say something.</summary>
public enum TALK_TYPE
{
    /// <summary>Anywhere and at any time.</summary>
    REMARK,

    /// <summary>Only in the town.</summary>
    STROLL,

    /// <summary>On the board of a guild.</summary>
    GUILD,

    /// <summary>To who greets.</summary>
    WELCOME,

    /// <summary>To who gives thanks.</summary>
    ANSWER,

    /// <summary>To anything else.</summary>
    NOD,
}

/// <summary>What made-up players say, by how far they have come.</summary>
public sealed class TalkTable : KeyedTable<int, TalkTable.TalkData>
{
    public sealed class TalkData
    {
        public int idx;
        public TALK_TYPE type;

        /// <summary>How many stages who says it has cleared; the last may be 0 for no end.</summary>
        public int least_stage;
        public int most_stage;

        public int text_idx;
    }

    protected override int KeyOf(TalkData row) => row.idx;
}

/// <summary>Tips shown by the loading popup.</summary>
public sealed class LoadingTipTable : KeyedTable<int, LoadingTipTable.LoadingTipData>
{
    public sealed class LoadingTipData
    {
        public int idx;
        public int clear_stage;
        public string _text;
        public int text;
    }

    protected override int KeyOf(LoadingTipData row) => row.idx;
}

/// <summary>Pages of the help popup.</summary>
public sealed class HelpTable : KeyedTable<int, HelpTable.HelpData>
{
    public sealed class HelpData
    {
        public int idx;
        public int group_idx;
        public int title_string_idx;
        public string title_text;
        public int desc_string_idx;
        public string desc_text;
    }

    protected override int KeyOf(HelpData row) => row.idx;
}

/// <summary>The currencies shown in the top bar of full-screen windows.</summary>
public sealed class FullScreenWindowTable : KeyedTable<string, FullScreenWindowTable.FullScreenWindowData>
{
    public sealed class FullScreenWindowData
    {
        public string idx;
        public string title;
        public int title_idx;
        public REWARD_TYPE reward_type1;
        public int type_idx1;
        public REWARD_TYPE reward_type2;
        public int type_idx2;
    }

    protected override string KeyOf(FullScreenWindowData row) => row.idx;
}
