namespace Quellmoor.Game;

/// <summary>The floors of the inn, and which heroes spend the day on them.</summary>
public sealed class OrderBaseManager : MonoSingleton<OrderBaseManager>
{
    private const int OFFICE_FLOOR_IDX = 101;
    private const int OFFICE_HERO_IDX1 = 10000;
    private const int OFFICE_HERO_IDX2 = 20016;
    private const int MAX_FLOOR_HERO = 4;
    private const int LowestGrade = 3;

    private readonly Dictionary<int, FloorInfo> _floorInfoes = [];
    private int _today;
    private int _heroNum;

    public List<NetOrderBaseData> OrderBaseDatas { get; private set; } = [];

    /// <summary>Takes in what the floors have reached. Who is on them stays.</summary>
    public void Initialize(List<NetOrderBaseData> orderBaseDatas)
    {
        OrderBaseDatas = orderBaseDatas;
        if (_floorInfoes.Count > 0)
            return;
        foreach (var row in TableManager.Instance.OrderBaseTableData.Infos.Where(static row => row.order != 0))
            _floorInfoes.Add(row.idx, new FloorInfo());
        if (FindFloor(OFFICE_FLOOR_IDX) is { } office)
            (office.heroIndexes[0], office.heroIndexes[1]) = (OFFICE_HERO_IDX1, OFFICE_HERO_IDX2);
        RefreshHeroes();
    }

    public void ApplyOrderBaseDatas(List<NetOrderBaseData> datas)
    {
        foreach (var data in datas)
            UserManager.Merge(OrderBaseDatas, floor => floor.order_base_idx == data.order_base_idx, data);
    }

    public NetOrderBaseData? FindOrderBaseData(int orderBaseIdx) => OrderBaseDatas.Find(floor => floor.order_base_idx == orderBaseIdx);

    public FloorInfo? FindFloor(int index) => _floorInfoes.GetValueOrDefault(index);

    /// <summary>
    /// Lets the heroes move to other floors, once a day and when somebody new has come. Places for which nobody is left keep whom they had.
    /// </summary>
    public void RefreshHeroes()
    {
        var heroes = UserManager.Instance.StatData.HeroDatas;
        var today = Clock.UtcNow.Day;
        if (_floorInfoes.Count == 0 || heroes.Count == _heroNum && today == _today)
            return;
        _today = today;
        _heroNum = heroes.Count;
        var candidates = heroes.Keys.Where(static idx => idx is not (OFFICE_HERO_IDX1 or OFFICE_HERO_IDX2)
            && TableManager.Instance.HeroTableData.FindData(idx)?.grade >= LowestGrade).ToArray();
        Random.Shared.Shuffle(candidates);
        var floors = _floorInfoes.Where(static floor => floor.Key != OFFICE_FLOOR_IDX).Select(static floor => floor.Value).ToArray();
        var heroesOfFloor = Math.Min(candidates.Length / Math.Max(floors.Length, 1) + 1, MAX_FLOOR_HERO);
        foreach (var (floor, guests) in floors.Zip(candidates.Chunk(heroesOfFloor)))
        {
            var places = Enumerable.Range(0, MAX_FLOOR_HERO).ToArray();
            Random.Shared.Shuffle(places);
            for (var i = 0; i < guests.Length; i++)
                floor.heroIndexes[places[i]] = guests[i];
        }
    }

    public sealed class FloorInfo
    {
        /// <summary>0 where nobody is.</summary>
        public readonly int[] heroIndexes = new int[MAX_FLOOR_HERO];
    }
}
