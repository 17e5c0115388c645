namespace Quellmoor.Game;

/// <summary>Asks for another picture of the player.</summary>
public sealed class NetChangePlayerPortrait : NetRequest<NetChangePlayerPortrait>
{
    public List<NetIntStringPairInfo> updatedPlayerProperties;

    public void Send(int in_portraitIdx, Action<NetChangePlayerPortrait> callback) =>
        Send("changePlayerPortrait", callback, ("portraitIdx", in_portraitIdx));
}

/// <summary>Asks for another border around the player's picture.</summary>
public sealed class NetChangePlayerBorder : NetRequest<NetChangePlayerBorder>
{
    public List<NetIntStringPairInfo> updatedPlayerProperties;

    public void Send(int in_borderIdx, Action<NetChangePlayerBorder> callback) =>
        Send("changePlayerBorder", callback, ("borderIdx", in_borderIdx));
}

/// <summary>A title whose condition is met becomes the player's own.</summary>
public sealed class NetPlayerTitleAcquire : NetRequest<NetPlayerTitleAcquire>
{
    public List<NetTitleData> titleList;

    public void Send(int in_titleIdx, Action<NetPlayerTitleAcquire> callback) => Send("playerTitleAcquire", callback, ("titleIdx", in_titleIdx));
}

/// <summary>The title that stands under the player's name.</summary>
public sealed class NetPlayerTitleEquip : NetRequest<NetPlayerTitleEquip>
{
    public List<NetIntStringPairInfo> updatedPlayerProperties;

    public void Send(int in_titleIdx, Action<NetPlayerTitleEquip> callback) => Send("playerTitleEquip", callback, ("titleIdx", in_titleIdx));
}
