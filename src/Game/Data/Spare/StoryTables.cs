/*
 * Ties a numbered place to a name and to an atlas and file name, with idx as the key of the row.
 */
namespace Quellmoor.Game;

/// <summary>Kept as data: nothing loads it.</summary>
public sealed class DialoguePlaceTable : KeyedTable<int, DialoguePlaceTable.DialoguePlaceData>
{
    public sealed class DialoguePlaceData
    {
        public int idx;
        public string name;
        /// <summary>
        /// Left unset this is 0, which is no named member, because NONE is 3.
        /// </summary>
        public SPRITE_ATLAS_TYPE atlas_type;
        public string file_name;
    }

    protected override int KeyOf(DialoguePlaceData row) => row.idx;
}
