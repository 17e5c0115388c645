namespace Quellmoor.Game.Tests;

/// <summary>An account that is played on several devices.</summary>
public sealed class PlatformTests : NetTest
{
    private const int Type = 7;

    [Fact]
    public void A_name_and_its_password_lead_to_the_account_from_another_device()
    {
        Connect();
        Assert.Equal((int)RESULT_CODE.ERR_NOT_EXIST_USER, Find("Linnea", "spring water").resultCode);
        Assert.Equal((int)RESULT_CODE.ERR_NO_UID, Bind("Linnea", "spring water").resultCode);
        var first = Enter();
        Assert.Equal((int)RESULT_CODE.ERR_INVALID_PARAMETER, Bind("Linnea", "short").resultCode);
        Assert.Equal((int)RESULT_CODE.OK, Bind("Linnea", "spring water").resultCode);

        NetManager.Instance.Disconnect();
        Connect();
        Assert.Equal((int)RESULT_CODE.ERR_INVALID_PLATFORM_TOKEN, Find("linnea", "spring wine").resultCode);
        var found = Find("linnea", "spring water");
        Assert.Equal(first.uid, found.bindUid);
        Assert.Equal(first.uid, Enter(found.bindUid, found.guestPlatformId).uid);
        Assert.Equal(first.uid, Enter(first.uid, first.pw).uid);     // the first device goes on

        Enter();
        Assert.Equal((int)RESULT_CODE.ERR_ALREADY_EXIST, Bind("LINNEA", "other water").resultCode);
        Enter(first.uid, first.pw);
        Assert.Equal([Type], Ask<NetListPlatformBindType>((list, callback) => list.Send(callback)).platformTypeList);
        Assert.Empty(Ask<NetUnbindLoginPlatformByType>((unbind, callback) => unbind.Send(Type, callback)).platformTypeList);
        Assert.Equal((int)RESULT_CODE.ERR_NOT_EXIST_USER, Find("Linnea", "spring water").resultCode);
    }

    private NetLoadLoginPlatformBind Find(string name, string password) =>
        Ask<NetLoadLoginPlatformBind>((load, callback) => load.Send(Type, Crypt.EncryptAES(password), name, callback));

    private NetBindLoginPlatform Bind(string name, string password) =>
        Ask<NetBindLoginPlatform>((bind, callback) => bind.Send(Type, Crypt.EncryptAES(password), name, callback));
}
