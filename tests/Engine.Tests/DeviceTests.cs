/*
 * Checks which game language a system culture maps to, and which addresses are handed on to the
 * system.
 */
using System.Globalization;

namespace Quellmoor.Engine.Tests;

public sealed class DeviceTests
{
    /// <summary>
    /// The script in a name outweighs the region: zh-Hans-HK is simplified although zh-HK is
    /// traditional. The empty name yields the invariant culture, which must fall to Other.
    /// </summary>
    [Theory]
    [InlineData("ko-KR", SystemLanguage.Korean)]
    [InlineData("zh-CN", SystemLanguage.SimplifiedChinese)]
    [InlineData("zh-Hans-HK", SystemLanguage.SimplifiedChinese)]
    [InlineData("zh-TW", SystemLanguage.TraditionalChinese)]
    [InlineData("zh-HK", SystemLanguage.TraditionalChinese)]
    [InlineData("th-TH", SystemLanguage.Other)]
    [InlineData("", SystemLanguage.Other)]
    public void The_systems_language_is_known(string culture, SystemLanguage language) =>
        Assert.Equal(language, Device.LanguageOf(CultureInfo.GetCultureInfo(culture)));

    [Theory]
    [InlineData("https://example.com/notice?id=1", true)]
    [InlineData("mailto:help@example.com?subject=%5BGame%5D%20", true)]
    [InlineData("file:///usr/bin/true", false)]
    [InlineData("/usr/bin/true", false)]
    [InlineData("shell://run/1", false)]
    [InlineData("", false)]
    public async Task Only_web_and_mail_addresses_reach_the_system(string address, bool isOpened)
    {
        // Opener is static, so the finally block puts it back for other tests. The replacement
        // records its target; opened stays empty if an address is refused before the call.
        var opener = Device.Opener;
        var opened = "";
        Device.Opener = target => { opened = target; return Task.FromResult(true); };
        try
        {
            Assert.Equal(isOpened, await Device.OpenAddressAsync(address));
            Assert.Equal(isOpened ? address : "", opened);
        }
        finally
        {
            Device.Opener = opener;
        }
    }
}
