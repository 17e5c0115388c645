namespace Quellmoor.Game;

/// <summary>A notice in one language. Those with the same order are the same notice.</summary>
public sealed class NetNoticeBoardData : NetData
{
    public int order_id;
    public string subject = "";
    public string content = "";
    public int store;
    public string img_url = "";
    public string link_url = "";
    public int hide;
    public DateTime reg_date;

    /// <summary>A <see cref="LANGUAGE_TYPE"/>.</summary>
    public int language_type;
}

/// <summary>The board of notices, in all languages.</summary>
public sealed class NetGetNotices : NetRequest<NetGetNotices>
{
    public List<NetNoticeBoardData> notices;

    public void Send(int in_appStore, Action<NetGetNotices> callback) => Send("getNotices", callback, ("appStore", in_appStore));
}
