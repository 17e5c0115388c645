namespace Quellmoor.Game;

/// <summary>Why something is worn. A costume hides the equipment, and equipment what the figure has anyway.</summary>
public enum COSTUME_LAYER_TYPE
{
    BASE, EQUIPMENT, COSTUME, PET, MAX,
}

/// <summary>The names of what a character has in its hands, in layers of which the topmost is seen.</summary>
public sealed partial class CostumeLayerHandler
{
    private readonly string[,] _costumeLayers = new string[(int)COSTUME_EQUIP_TYPE.MAX, (int)COSTUME_LAYER_TYPE.MAX];
    private string _cachedEntityName = "";

    public CostumeLayerHandler() => Init();

    /// <summary>Something changed since the figure was last dressed.</summary>
    public bool IsDirty { get; private set; } = true;

    public void Init()
    {
        IsDirty = true;
        for (var slot = COSTUME_EQUIP_TYPE.WEAPON_0; slot < COSTUME_EQUIP_TYPE.MAX; slot++)
        {
            for (var layer = COSTUME_LAYER_TYPE.BASE; layer < COSTUME_LAYER_TYPE.MAX; layer++)
                _costumeLayers[(int)slot, (int)layer] = "";
        }
    }

    /// <summary>Puts a thing into a layer. A figure that has taken another's place is dressed anew.</summary>
    public void EquipCostume(COSTUME_LAYER_TYPE layer, COSTUME_EQUIP_TYPE slot, string costumeName, string entityName)
    {
        if (entityName != "" && entityName != _cachedEntityName)
        {
            _cachedEntityName = entityName;
            IsDirty = true;
        }
        if (GetCostume(layer, slot) == costumeName)
            return;
        _costumeLayers[(int)slot, (int)layer] = costumeName;
        IsDirty = true;
    }

    public string GetCostume(COSTUME_LAYER_TYPE layer, COSTUME_EQUIP_TYPE slot) => _costumeLayers[(int)slot, (int)layer];

    /// <summary>Finds what is seen in that place: the topmost layer that has something.</summary>
    public string GetCostume(COSTUME_EQUIP_TYPE slot)
    {
        if (slot >= COSTUME_EQUIP_TYPE.MAX)
            return "";
        for (var layer = COSTUME_LAYER_TYPE.COSTUME; layer >= COSTUME_LAYER_TYPE.BASE; layer--)
        {
            if (GetCostume(layer, slot) is not "" and var name)
                return name;
        }
        return "";
    }

    /// <summary>Takes over the weapons among these. A special one hides the ordinary one.</summary>
    public void Set(IEnumerable<NetBagData> equipment)
    {
        var special = "";
        foreach (var record in equipment)
        {
            if (TableManager.Instance.EquipmentTableData.FindData(record.attr_idx) is not { } row)
                continue;
            if (row.equip_slots == EQUIP_SLOT_TYPE.SPECIAL)
                special = row.costume_name;
            else if (row.equip_slots == EQUIP_SLOT_TYPE.WEAPON)
                EquipCostume(COSTUME_LAYER_TYPE.EQUIPMENT, COSTUME_EQUIP_TYPE.WEAPON_0, row.costume_name, "");
        }
        EquipCostume(COSTUME_LAYER_TYPE.COSTUME, COSTUME_EQUIP_TYPE.WEAPON_0, special, "");
    }

    /// <summary>Notes that the figure is dressed in all of this.</summary>
    public void Apply() => IsDirty = false;
}
