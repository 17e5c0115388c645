using System.Collections;
using System.Reflection;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Quellmoor.Game;

/// <summary>
/// An answer of the server: the result and, when that is good, a field for each key. The client reads what the server writes with
/// the same class. Fields are made here; a class only names them.
/// </summary>
public abstract class NetAnswer : ReusePoolInstance
{
    public int resultCode;

    private static readonly Dictionary<Type, FieldInfo[]> fieldsOfTypes = [];

    private readonly FieldInfo[] _fields;
    private JsonObject? _source;

    protected NetAnswer()
    {
        _fields = FieldsOf(GetType());
        foreach (var field in _fields)
        {
            if (field.GetValue(this) is null)
                field.SetValue(this, field.FieldType == typeof(string) ? "" : Activator.CreateInstance(field.FieldType));
        }
    }

    public bool IsOk => resultCode == (int)RESULT_CODE.OK;

    /// <summary>The keys of the answer, in their order.</summary>
    internal IReadOnlyList<FieldInfo> Fields => _fields;

    /// <summary>Whether the answer says how it went. One that does not always counts.</summary>
    protected virtual bool HasResultCode => true;

    /// <summary>Whether the server has sent that field at all: an empty list can mean something else than none.</summary>
    public bool Has(string key) => _source?.ContainsKey(key) == true;

    /// <summary>Records and times stay until the next good answer: somebody may still hold them.</summary>
    public override void Reuse()
    {
        resultCode = 0;
        _source = null;
        foreach (var field in _fields)
        {
            if (field.GetValue(this) is IList list)
                list.Clear();
            else if (field.FieldType == typeof(string))
                field.SetValue(this, "");
            else if (field.FieldType == typeof(int) || field.FieldType == typeof(long))
                field.SetValue(this, Activator.CreateInstance(field.FieldType));
        }
    }

    /// <summary>Reads the answer. A refusal is nothing but its code, unless the class says otherwise.</summary>
    public void Read(JsonObject data)
    {
        _source = data;
        resultCode = HasResultCode || data.ContainsKey(nameof(resultCode))
            ? NetManager.GetInt32Value(data, nameof(resultCode))
            : (int)RESULT_CODE.OK;
        foreach (var field in _fields)
        {
            if (IsOk || CountsAlways(field.Name))
                Read(field, data);
        }
    }

    public JsonObject Write()
    {
        var data = new JsonObject { [nameof(resultCode)] = resultCode };
        if (!IsOk)
            return data;
        foreach (var field in _fields)
            data[field.Name] = JsonSerializer.SerializeToNode(field.GetValue(this), field.FieldType, NetJson.Options);
        return data;
    }

    protected virtual bool CountsAlways(string field) => !HasResultCode;

    private void Read(FieldInfo field, JsonObject data)
    {
        var type = field.FieldType;
        if (type == typeof(int))
            field.SetValue(this, NetManager.GetInt32Value(data, field.Name));
        else if (type == typeof(long))
            field.SetValue(this, NetManager.GetInt64Value(data, field.Name));
        else if (type == typeof(string))
            field.SetValue(this, NetManager.GetStringValue(data, field.Name));
        else if (type == typeof(DateTime))
            field.SetValue(this, NetJson.ParseDate(NetManager.GetStringValue(data, field.Name)));
        else if (field.GetValue(this) is not IList list)
            field.SetValue(this, data[field.Name].Deserialize(type, NetJson.Options));
        else if (data[field.Name] is { } items)
        {
            foreach (var item in (IList)items.Deserialize(type, NetJson.Options)!)
            {
                if (item is not null)
                    list.Add(item);
            }
        }
    }

    /// <summary>The server asks from several threads.</summary>
    private static FieldInfo[] FieldsOf(Type type)
    {
        lock (fieldsOfTypes)
        {
            if (!fieldsOfTypes.TryGetValue(type, out var found))
            {
                found = [.. type.GetFields(BindingFlags.Instance | BindingFlags.Public).Where(static field => field.DeclaringType != typeof(NetAnswer))];
                Array.Sort(found, static (one, other) => one.MetadataToken.CompareTo(other.MetadataToken));
                fieldsOfTypes.Add(type, found);
            }
            return found;
        }
    }
}

/// <summary>
/// A request with its answer. A class names the fields of the answer and has a Send that says what goes out; the rest is the same for
/// all. When the callback returns, the object goes back to the pool.
/// </summary>
public abstract class NetRequest<T> : NetAnswer where T : NetRequest<T>
{
    private Action<T>? _callback;

    /// <summary>
    /// Whether it is asked again until its answer is heard, and done once. What pays or takes must: then the answer tells how bags, purse or gear stand
    /// now. One that tells it otherwise has to say so here.
    /// </summary>
    protected virtual bool MustBeHeard => Fields.Any(static part =>
        part.FieldType == typeof(List<NetBagData>) || part.FieldType == typeof(List<NetIntStringPairInfo>) || part.FieldType == typeof(NetHeroEquipData));

    /// <summary>Hands the answer to the callback, which has it until it returns. A broken one is never heard of.</summary>
    internal void OnResponse(JsonObject data)
    {
        try
        {
            Read(data);
            _callback!((T)this);
        }
        finally
        {
            InstancePoolManager.Instance.TryRemoveInstance(this);
        }
    }

    protected static JsonArray ToArray<TValue>(List<TValue> values) => [.. values.Select(static value => JsonValue.Create(value))];

    protected void Send(string name, Action<T> callback, params ReadOnlySpan<(string Key, JsonNode? Value)> values)
    {
        _callback = callback;
        var packet = NetNotify.Pack(name, values);
        if (NetManagerUtil.IsClaim(name) || MustBeHeard && !NetManagerUtil.IsReport(name) && !NetManagerUtil.IsForSignIn(name))
            NetManager.Instance.SendUntilHeard(packet, OnResponse);
        else
            NetManager.Instance.Send(packet, OnResponse);
    }
}

/// <summary>An answer that tells what was gained, and how bags and values stand now.</summary>
public abstract class NetGains<T> : NetRequest<T> where T : NetGains<T>
{
    public List<NetRewardInfo> rewardList;
    public List<NetBagData> bagList;
    public List<NetIntStringPairInfo> updatedPlayerProperties;

    /// <summary>What was counted on the way.</summary>
    public List<NetPlayHistoryData> playHistoryList;
}

/// <summary>Something that the server is told and does not answer.</summary>
public abstract class NetNotify : IPoolInstance
{
    internal static NET_PACKET Pack(string name, ReadOnlySpan<(string Key, JsonNode? Value)> values)
    {
        var packet = new NET_PACKET { Name = name };
        foreach (var (key, value) in values)
            packet.Message.Add(key, value);
        return packet;
    }

    protected static void Send(string name, params ReadOnlySpan<(string Key, JsonNode? Value)> values) =>
        NetManager.Instance.Send(Pack(name, values));
}
