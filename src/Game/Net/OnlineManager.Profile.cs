/*
 * Sends the player's changes of portrait, border and title, and takes the answers into
 * UserManager. Portrait and border answers both end in ShowProfile. The two title requests hand
 * their answer to the caller's callback instead, and the public OnReceive methods are there to
 * take such an answer in.
 */
namespace Quellmoor.Game;

/// <summary>How the player appears to others.</summary>
public sealed partial class OnlineManager
{
    public void SendChangePlayerPortrait(int portraitIdx) =>
        New<NetChangePlayerPortrait>().Send(portraitIdx, static ev => Finish(ev, () => ShowProfile(ev.updatedPlayerProperties)));

    public void SendChangePlayerBorder(int borderIdx) =>
        New<NetChangePlayerBorder>().Send(borderIdx, static ev => Finish(ev, () => ShowProfile(ev.updatedPlayerProperties)));

    public void SendPlayerTitleAcquire(int titleIdx, Action<NetPlayerTitleAcquire> callback) =>
        AskOnce(titleIdx, heard => New<NetPlayerTitleAcquire>().Send(titleIdx, heard), callback);

    public void SendPlayerTitleEquip(int titleIdx, Action<NetPlayerTitleEquip> callback) => New<NetPlayerTitleEquip>().Send(titleIdx, callback);

    /// <summary>Takes in a new title, and the border that some of them bring.</summary>
    public void OnReceivePlayerTitleAcquire(NetPlayerTitleAcquire ev) => Finish(ev, () =>
    {
        var user = UserManager.Instance;
        user.ApplyTitleDatas(ev.titleList);
        user.ApplyPlayerStat();
        // A border comes with a title when its own_value equals the attr_idx of a title in the
        // answer: with title 7 in the list, border 3 whose own_value is 7 puts 3 into
        // FirstAcquiredBorder.
        foreach (var border in TableManager.Instance.BorderTableData.Infos)
        {
            if (ev.titleList.Exists(title => title.attr_idx == border.own_value))
                user.FirstAcquiredBorder.Add(border.idx);
        }
        // Last, so that the refresh runs when the titles and borders are already taken in.
        NotificationManager.Instance.RefreshProfileAll();
    });

    public void OnReceivePlayerTitleEquip(NetPlayerTitleEquip ev) => Finish(ev, () =>
    {
        UserManager.Instance.Apply(ev);
        UserManager.Instance.ApplyEquipTitle();
        UiUtil.SetSimpleMessage(StringId.PROFILE_CHANGED);
    });

    private static void ShowProfile(List<NetIntStringPairInfo> properties)
    {
        UserManager.Instance.UpdatePlayerProperties(properties);
        UserManager.Instance.SetRefreshEvent(REFRESH_EVENT_TYPE.PORTRAIT);
        UiUtil.SetSimpleMessage(StringId.PROFILE_CHANGED);
    }
}
