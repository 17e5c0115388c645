/*
 * Fills one reusable row of the mail list from a mail and passes touches on to the owner of the
 * list. SetData first takes away what the row showed before, then sets the texts, the state and
 * the reward slots for the new mail. The reward slots come from a pool and are remembered in a
 * list, so that they can be given back on the next SetData. The row does not receive anything
 * itself: its buttons only call the callback given to SetData.
 */
using System.Globalization;
using System.Text.Json;

namespace Quellmoor.Game;

/// <summary>A mail in the list: why it came, what it brought and how long it stays.</summary>
public sealed class UiMailBoxSlot : UiBaseReuseSlot
{
    private const string RewardSlot = "UiRewardSlot";
    private const int LastYear = 2099;

    private static readonly Color adColor = new(1, 1, 0.5f);

    private RichText _textTitle;
    private RichText _textMessage;
    private RichText _textExpire;
    private SpawnPool _rewardSlotPool;
    private SceneObject _rewardLayout;
    private SceneObject[] _stateInstances = new SceneObject[2];
    private SceneObject _selected;
    private Image _imageBackground;
    private ImageSelecter _selectorIcon;
    private readonly List<SceneObject> _rewardSlotInstances = [];
    private Action<NetMailboxData>? _onClickButton;
    private bool _isSelected;

    public NetMailboxData? Mail { get; private set; }

    public void SetData(NetMailboxData? mail, Action<NetMailboxData> onClick)
    {
        (Mail, _onClickButton) = (mail, onClick);
        // This comes before the check for null, so an emptied row also gives back its rewards and
        // loses its selection; its texts stay as they were.
        ClearRewardInstance();
        SetSelected(false);
        if (mail is null)
            return;
        var type = (MAIL_TYPE)mail.mail_type;
        _textTitle.Text = type.ToTitleText();
        SetMessage(type, mail.message);
        // A mail that expires in 2100 or later gets a fixed text; one from 2099 still counts down
        // from the current UTC time.
        _textExpire.Text = mail.expire_date.Year > LastYear
            ? StringId.STRING_ID_10461
            : (mail.expire_date - TimeManager.Instance.UTCNow).ToRemainTime(StringId.STRING_ID_10462);
        SetState(mail.received == 1 ? 1 : 0);
        RewardsOf(mail).ForEach(SpawnReward);
        _selectorIcon.Select(type == MAIL_TYPE.AD_REWARD ? 1 : 0);
        // The special colour marks an advertisement reward only while it has not been received.
        _imageBackground.Color = type == MAIL_TYPE.AD_REWARD && mail.received == 0 ? adColor : Color.White;
    }

    public void SetSelected(bool isSelected)
    {
        _isSelected = isSelected;
        _selected.SetActive(isSelected);
    }

    public void OnClickMailButton()
    {
        if (Mail is not null)
            _onClickButton?.Invoke(Mail);
    }

    /// <summary>The button does in one touch what takes two on the mail.</summary>
    public void OnClickReceive()
    {
        // On an unselected mail the callback is called twice, the first call standing for the
        // touch that selects; on a selected one it is called once.
        if (!_isSelected)
            OnClickMailButton();
        OnClickMailButton();
    }

    private static List<Reward> RewardsOf(NetMailboxData mail)
    {
        // Here reward_idx names a row of the purchase table and not an item, so this must come
        // before the general case. An unknown row gives no rewards.
        if (mail.mail_type == (int)MAIL_TYPE.PURCHASE_REWARD)
            return TableManager.Instance.PurchaseRewardTableData.FindData(mail.reward_idx) is { } row ? [.. row.reward_list, .. row.dummy_rewards] : [];
        if (mail.reward_type == (int)REWARD_TYPE.NONE)
            return [];
        var reward = new Reward((REWARD_TYPE)mail.reward_type, mail.reward_idx, mail.reward_amount);
        // An instant bundle is shown as its contents; if these cannot be found, the box itself is
        // shown.
        return (TableUtil.IsItemType(reward, ITEM_TYPE.BUNDLE_BOX_INSTANT) ? TableUtil.GetBundleBoxRewards(reward) : null) ?? [reward];
    }

    private static string GuildOf(string message)
    {
        try
        {
            // The JSON text "null" gives no object and so an empty name, just as unreadable JSON
            // does below.
            return JsonSerializer.Deserialize<NetMailboxGuildInfoData>(message, NetJson.Options)?.guildName.ToLiteral() ?? "";
        }
        catch (JsonException)
        {
            Log.Warning("A mail names its guild in a way that cannot be read");
            return "";
        }
    }

    /// <summary>
    /// The order of the arms matters: an empty message is caught first and so does not reach the
    /// JSON reader. For a rank mail, "3" adds (#3) to the standard text, while something that is no
    /// number leaves that text alone.
    /// </summary>
    private void SetMessage(MAIL_TYPE type, string message) => _textMessage.Text = type switch
    {
        _ when message == "" => type.ToMessageText(),
        MAIL_TYPE.BAN_GUILD => StringId.STRING_ID_10712(GuildOf(message)),
        MAIL_TYPE.INVITE_GUILD => StringId.STRING_ID_10458(GuildOf(message)),
        _ when type.IsRankMailType() => int.TryParse(message, CultureInfo.InvariantCulture, out var rank)
            ? $"{type.ToMessageText()} (#{rank})"
            : type.ToMessageText(),
        _ => message,
    };

    private void SetState(int state)
    {
        for (var i = 0; i < _stateInstances.Length; i++)
            _stateInstances[i].SetActive(i == state);
    }

    private void SpawnReward(Reward reward)
    {
        if (_rewardSlotPool.Spawn(RewardSlot, _rewardLayout) is not { } slot)
            return;
        slot.MoveToFront();
        slot.Get<UiRewardSlot>()?.SetRewardSlot(reward, null);
        _rewardSlotInstances.Add(slot);
    }

    private void ClearRewardInstance()
    {
        // The slots go back to the pool before the list is emptied; if they stayed in the list,
        // the next call would return them a second time.
        _rewardSlotInstances.ForEach(slot => _rewardSlotPool.Despawn(slot));
        _rewardSlotInstances.Clear();
    }
}
