using System.Diagnostics;
using System.Numerics;
using System.Text.Json;
using Quellmoor.Engine;
using Quellmoor.Game;

namespace Quellmoor.Desktop;

/// <summary>Watches a battle without a window and tells in one line how it went and what it cost. The same seed gives the same hash.</summary>
internal sealed class BattleReport
{
    private const ulong HashStart = 14695981039346656037;
    private const ulong HashFactor = 1099511628211;
    private const int FirstMinute = 60 * TickController.BaseFPS;
    private const int MostNoted = 4096;

    private readonly Dictionary<uint, BigInteger> hitPoints = [];

    private long start;
    private int fighters;
    private int kills;
    private int deaths;
    private int errors;
    private long memoryOfFirstMinute;
    private BigInteger damage;
    private ulong hash = HashStart;
    private EntityWorld? world;

    public BattleReport() => Log.Received += Note;

    /// <summary>Looks at the battle after each frame, which is a tick.</summary>
    public void Watch()
    {
        if (TickMeter.Ticks == 0)
            start = Stopwatch.GetTimestamp();
        if (memoryOfFirstMinute == 0 && TickMeter.Ticks >= FirstMinute)
            memoryOfFirstMinute = GC.GetTotalMemory(forceFullCollection: true);
        if (world != GM.GetWorld())
        {
            world = GM.GetWorld();
            hitPoints.Clear();
        }
        if (world is null)
            return;
        var alive = 0;
        foreach (var entity in world.Contexts.GetEntities().GetAll())
        {
            if (entity.GetHp() is not { } hp || entity.GetTeam() is not { } team)
                continue;
            if (hp.Hp > 0)
                alive++;
            Compare(entity.Guid, hp.Hp, isFoe: team.Team != TEAM_TYPE.A);
        }
        fighters = Math.Max(fighters, alive);
        if (hitPoints.Count > MostNoted)
            ForgetGone(world);
    }

    /// <summary>Ends the battle, to see whether everything comes back that it used.</summary>
    public string Finish()
    {
        var seconds = Stopwatch.GetElapsedTime(start).TotalSeconds;
        var ticks = Math.Max(TickMeter.Ticks, 1);
        var growth = memoryOfFirstMinute == 0 ? 0 : GC.GetTotalMemory(forceFullCollection: true) - memoryOfFirstMinute;
        UIManager.Instance.QuitOpenedWindow<UiBattleWindow>();
        GM.DestroyAfter();
        // What the account itself holds.
        UserManager.Instance.StatData.Clear();
        FriendUtil.Clear();
        Log.Received -= Note;
        return JsonSerializer.Serialize(new
        {
            ticks = TickMeter.Ticks,
            ticksPerSecond = Math.Round(TickMeter.Ticks / seconds),
            tickMicros = Math.Round(TickMeter.TickTime.TotalMicroseconds / ticks, 1),
            physicsMicros = Math.Round(TickMeter.PhysicsTime.TotalMicroseconds / ticks, 1),
            bytesPerTick = TickMeter.Bytes / ticks,
            fighters,
            kills,
            deaths,
            damage = damage.ToString(),
            // Nobody answers here: requests that still wait are no leak.
            pooledInUse = InstancePoolManager.Instance.CountUsedExcept<NetAnswer>(),
            kilobytesGrown = growth / 1024,
            errors,
            hash = hash.ToString("x16"),
        });
    }

    /// <summary>Forgets who has fallen: in a day 200,000 do, and it would look as if the battle kept them.</summary>
    private void ForgetGone(EntityWorld world)
    {
        var present = world.Contexts.GetEntities().GetAll().Select(static entity => entity.Guid).ToHashSet();
        foreach (var guid in hitPoints.Keys.Where(guid => !present.Contains(guid)).ToList())
            hitPoints.Remove(guid);
    }

    private void Compare(uint guid, BigInteger now, bool isFoe)
    {
        var isNew = !hitPoints.TryGetValue(guid, out var before);
        if (!isNew && now == before)
            return;
        hitPoints[guid] = now;
        Add((ulong)TickMeter.Ticks);
        Add(guid);
        Add((ulong)(now & ulong.MaxValue));
        if (isNew || now > before)
            return;
        if (isFoe)
            damage += before - now;
        if (now > 0)
            return;
        if (isFoe)
            kills++;
        else
            deaths++;
    }

    private void Add(ulong value) => hash = (hash ^ value) * HashFactor;

    private void Note(LogEntry entry)
    {
        if (entry.Type is LogType.Error or LogType.Exception)
            errors++;
    }
}
