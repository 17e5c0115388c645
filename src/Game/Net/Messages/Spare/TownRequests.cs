namespace Quellmoor.Game;

/// <summary>Asks for the towns that there are.</summary>
public sealed class NetGetWorldList : NetRequest<NetGetWorldList>
{
    public List<NetWorldInfo> list;

    protected override bool HasResultCode => false;

    public void Send(Action<NetGetWorldList> callback) => Send("getWorldList", callback);
}

/// <summary>Shows the others how the player looks now.</summary>
public sealed class NetUpdatePlayerShape : NetRequest<NetUpdatePlayerShape>
{
    public void Send(Action<NetUpdatePlayerShape> callback) => Send("updatePlayerShape", callback);
}

/// <summary>A channel of the town.</summary>
public sealed class NetWorldInfo
{
    public int worldIdx;
    public int channelIndex;
    public string worldServerId = "";
    public int playerMax;
    public int playerCount;
}

/// <summary>How a player looks.</summary>
public sealed class NetPlayerShapeInfo
{
    public long pid;
    public string name = "";
    public int level;
    public int equip_weapon_idx;
    public int equip_armor_idx;
    public int equip_accessary_idx;
    public int equip_pet_idx_0;
    public int equip_pet_idx_1;
    public int equip_pet_idx_2;
    public int equip_costume_idx;
    public int selected_grade;
}
