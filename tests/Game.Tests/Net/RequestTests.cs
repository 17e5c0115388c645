/*
 * Compares the routes in NetManagerUtil with the Net classes in both directions, using reflection
 * and the naming rule that joins them. For each route, the class's answer is filled, written, read
 * into a second instance and written again, and both texts must match. A new route or request
 * class is therefore covered without a change here.
 */
using System.Collections;
using System.Reflection;
using System.Text.Json.Nodes;

namespace Quellmoor.Game.Tests;

/// <summary>All requests as they go out and come back.</summary>
public sealed class RequestTests
{
    public static TheoryData<string> Names => [.. NetManagerUtil.All().Select(static route => route.PacketName)];

    /// <summary>What the server writes of an answer the client reads, field by field.</summary>
    [Theory]
    [MemberData(nameof(Names))]
    public void Each_request_that_servers_know_has_a_class_that_reads_its_answer(string name)
    {
        // The class name follows from the packet name: "buyMoon" would need NetBuyMoon.
        var type = typeof(NetAnswer).Assembly.GetType($"{typeof(NetAnswer).Namespace}.Net{char.ToUpperInvariant(name[0])}{name[1..]}");
        Assert.NotNull(type);
        if (!type.IsSubclassOf(typeof(NetAnswer)))
            return;
        var sent = (NetAnswer)Activator.CreateInstance(type)!;
        sent.resultCode = (int)RESULT_CODE.OK;
        // resultCode is left out because Fill would put 7 in place of OK.
        foreach (var field in type.GetFields(BindingFlags.Instance | BindingFlags.Public).Where(static field => field.Name != nameof(NetAnswer.resultCode)))
            Fill(sent, field);
        var answer = sent.Write();
        var read = (NetAnswer)Activator.CreateInstance(type)!;
        read.Read((JsonObject)JsonNode.Parse(answer.ToJsonString())!);
        // A field that is written but not read keeps its default in the second object, so the two
        // texts differ.
        Assert.Equal(answer.ToJsonString(), read.Write().ToJsonString());
    }

    [Fact]
    public void Each_request_has_a_way_to_the_server()
    {
        var requests = typeof(NetAnswer).Assembly.GetTypes()
            .Where(static type => !type.IsAbstract && type.IsSubclassOf(typeof(NetAnswer))
                && Array.Exists(type.GetMethods(), static method => method.Name == "Send"));
        // The other direction: a class with a Send method but no route shows up here by name.
        Assert.Empty(requests.Select(static type => type.Name)
            .Except(NetManagerUtil.All().Select(static route => $"Net{char.ToUpperInvariant(route.PacketName[0])}{route.PacketName[1..]}")));
        var fault = Assert.Throws<InvalidOperationException>(static () => NetManagerUtil.RouteOf("buyMoon"));
        Assert.Contains("NetBuyMoon", fault.Message);
    }

    private static void Fill(object owner, FieldInfo field)
    {
        if (field.FieldType == typeof(int))
            field.SetValue(owner, 7);
        else if (field.FieldType == typeof(long))
            field.SetValue(owner, 7_000_000_000);
        else if (field.FieldType == typeof(string))
            field.SetValue(owner, "12");
        else if (field.GetValue(owner) is IList list && field.FieldType.GetGenericArguments()[0] is { IsAbstract: false } item)
            list.Add(item == typeof(string) ? "x" : Activator.CreateInstance(item));
    }
}
