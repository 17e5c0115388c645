namespace Quellmoor.Game;

/// <summary>A tile of the mine: its ground, what lies in it, the dark while nobody can reach it, and the mark of who aims at it.</summary>
public sealed class UiMineTile : Component
{
    private const float ShadowAlpha = 100 / 255f;
    private const float ShadowSeconds = 0.5f;
    private const string Sand = "img_tile_sand";
    private const string Cracked = "_cracked";

    private static readonly Color valid = new(0, 1, 0, 50 / 255f);
    private static readonly Color invalid = new(1, 0, 0, 50 / 255f);

    /// <summary>For treasures without a picture of their own.</summary>
    private static readonly Dictionary<char, string> treasureColors = new()
    {
        ['%'] = "FF7C80",
        ['1'] = "663300",
        ['2'] = "ED7D31",
        ['3'] = "A5A5A5",
        ['4'] = "FFC000",
        ['5'] = "009900",
        ['6'] = "FF0000",
        ['7'] = "00B0F0",
        ['@'] = "70AD47",
        ['^'] = "B44EDA",
    };

    private const string OtherTreasure = "FF00FF";

    private Image _tileImage;
    private Image _tileTreasureImage;
    private Image _shadowMaskImage;
    private Image _indicatorImage;
    private Sprite? _treasure;
    private string _sprite = "";
    private bool _showShadow;

    public int Floor { get; set; }

    public int Column { get; set; }

    /// <summary>What it shows: the board may be ahead.</summary>
    public char Token { get; private set; }

    /// <param name="token">0 for none.</param>
    /// <param name="solid">Which of its neighbours are earth, too: 1 above, 2 right, 4 below, 8 left.</param>
    public void SetTile(MineBoard board, char token, int solid)
    {
        Token = token;
        var tile = token == 0 ? null : TableManager.Instance.MineTileTableData.FindData(token);
        var hasReward = board.IsRewardTile(token);
        _sprite = tile is null || board.IsSpaceTile(token) ? "" : hasReward || board.IsTreasureTile(token) ? Sand : string.Format(tile.icon_name, solid);
        _tileImage.Owner.SetActive(_sprite.Length > 0);
        if (_sprite.Length > 0)
            _tileImage.Sprite = Find(_sprite);
        _tileTreasureImage.Owner.SetActive(hasReward);
        if (!hasReward)
            return;
        _treasure ??= _tileTreasureImage.Sprite;
        var hasPicture = tile!.icon_name.Length > 0;
        _tileTreasureImage.Sprite = hasPicture ? Find(tile.icon_name) : _treasure;
        _tileTreasureImage.Color = !hasPicture && Color.TryParse(treasureColors.GetValueOrDefault(token, OtherTreasure), out var tint) ? tint : Color.White;
    }

    /// <summary>It goes slowly, and comes at once.</summary>
    public void SetShadow(bool showShadow, bool isForced)
    {
        if (_showShadow == showShadow && !isForced)
            return;
        _showShadow = showShadow;
        Tweens.Kill(_shadowMaskImage);
        if (showShadow || isForced)
            _shadowMaskImage.Color = _shadowMaskImage.Color with { A = showShadow ? ShadowAlpha : 0 };
        else
            _shadowMaskImage.Fade(0, ShadowSeconds);
    }

    public void SetIndicator(bool showIndicator, bool isValid = true)
    {
        _indicatorImage.Owner.SetActive(showIndicator);
        _indicatorImage.Color = isValid ? valid : invalid;
    }

    public void SetTileBreaking()
    {
        if (_sprite.Length > 0)
            _tileImage.Sprite = Find(_sprite + Cracked);
    }

    private static Sprite? Find(string name) => AtlasManager.Instance.GetSprite(SPRITE_ATLAS_TYPE.Growth, name);
}
