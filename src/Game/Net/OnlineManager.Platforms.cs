namespace Quellmoor.Game;

/// <summary>The ways that lead to the account.</summary>
public sealed partial class OnlineManager
{
    public void SendListPlatFormBindType() => New<NetListPlatformBindType>().Send(OnListPlatformBindType);

    /// <summary>The callback passes the answer on to <see cref="OnUnbindLoginPlatformByType"/>.</summary>
    public void SendUnbindLoginPlatformByType(LOGIN_PLATFORM_TYPE type, Action<NetUnbindLoginPlatformByType> callback) =>
        New<NetUnbindLoginPlatformByType>().Send((int)type, callback);

    /// <summary>Gives the account up.</summary>
    public void SendUnbindLoginPlatform() => New<NetUnbindLoginPlatform>().Send(OnUnbindLoginPlatform);

    public void OnUnbindLoginPlatformByType(NetUnbindLoginPlatformByType ev)
    {
        if (ev.IsOk)
        {
            TakePlatforms(ev, ev.platformTypeList);
            UiUtil.SetMessage(StringId.ACCOUNT_UNBOUND, "");
        }
        else
        {
            UiUtil.SetMessage(StringId.ACCOUNT_NOT_UNBOUND(ev.resultCode), "");
        }
        Finish(ev);
    }

    /// <summary>Goes on when a way to the account was opened, or tells that it was not.</summary>
    public static void OnPlatformBindFinish(int resultCode, int platformType)
    {
        if (resultCode == (int)RESULT_CODE.OK)
            PlatformManager.Instance.CompletePlatformBind(platformType);
        else
            UiUtil.SetMessageBuiltInFont(BuiltInStringId.ACCOUNT_NOT_BOUND, "");
    }

    private static void OnListPlatformBindType(NetListPlatformBindType ev)
    {
        if (ev.IsOk)
            TakePlatforms(ev, ev.platformTypeList);
    }

    /// <summary>Takes in the ways to the account. An answer without a list changes none.</summary>
    private static void TakePlatforms(NetAnswer ev, List<int> platformTypeList)
    {
        if (ev.Has(nameof(platformTypeList)))
            UserManager.Instance.SetBindedPlatforms(platformTypeList);
    }

    private static void OnUnbindLoginPlatform(NetUnbindLoginPlatform ev)
    {
        if (ev.IsOk)
        {
            UserManager.Instance.SetUid(0);
            ConfigUtil.SetPw("", GameOptionUtil.ServerType);
            UiUtil.SetMessage(StringId.ACCOUNT_FORGOTTEN, StringId.ACCOUNT_KIND, QuitAfter);
        }
        else
        {
            UiUtil.SetMessage(StringId.ACCOUNT_NOT_FORGOTTEN(ev.resultCode), "");
        }
        Finish(ev);
    }
}
