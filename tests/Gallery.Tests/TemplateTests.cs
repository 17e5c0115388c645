/*
 * Checks that faulty XML templates are reported with their place and reason. Tests write a small
 * template into a temporary folder, mount it, and read the faults from Templates.Find for one
 * template or from TemplateChecker.CheckAll for whatever is mounted. xUnit makes a new instance
 * for each case, so the constructor prepares a fresh folder and Dispose takes it away again.
 */
namespace Quellmoor.Gallery.Tests;

public sealed class TemplateTests : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("templates").FullName;

    public TemplateTests()
    {
        GalleryFixture.Prepare();
        Directory.CreateDirectory(Path.Combine(folder, "ui"));
    }

    public void Dispose()
    {
        // Unmounted before the folder is deleted, so that no mount is left pointing at files that
        // are gone.
        Assets.Unmount(folder);
        Directory.Delete(folder, true);
    }

    /// <summary>Those of the game are checked in every build, with the game's own components.</summary>
    [Fact]
    public void All_samples_pass_the_check()
    {
        // A finding begins with its file and a bracket, as in "ui/Wrong.xml(1): error:", so the
        // names are brought to that form to pick out the samples' findings from those of other
        // templates.
        var samples = Directory.EnumerateFiles(Path.Combine(AppContext.BaseDirectory, "gallery", "ui")).Select(static file => $"ui/{Path.GetFileName(file)}(").ToList();
        var faults = TemplateChecker.CheckAll().Where(finding => finding.Contains("error") && samples.Exists(finding.StartsWith)).ToArray();
        Assert.True(faults.Length == 0, string.Join('\n', faults));
    }

    [Theory]
    [InlineData("""<UiFriendSlot><Imag sprite="gold"/></UiFriendSlot>""", "no component, template or style Imag")]
    [InlineData("""<UiFriendSlot><Image sprit="gold"/></UiFriendSlot>""", "Image has no sprit")]
    [InlineData("""<UiFriendSlot><Image sprite="golden"/></UiFriendSlot>""", "no picture golden")]
    [InlineData("""<UiFriendSlot><Image style="sliver"/></UiFriendSlot>""", "no style sliver")]
    [InlineData("""<UiFriendSlot><RichText text="#99"/></UiFriendSlot>""", "no text 99")]
    [InlineData("""<UiFriendSlot><RichText field="_nobody"/></UiFriendSlot>""", "has a field _nobody")]
    [InlineData("""<UiFriendSlot><Box field="_textName"/></UiFriendSlot>""", "_textName wants a RichText")]
    [InlineData("""<UiFriendSlot><RichText field="_textName"/><RichText field="_textName"/></UiFriendSlot>""", "_textName is filled twice")]
    [InlineData("""<UiFriendSlot><Button click="OnClickNobody"/></UiFriendSlot>""", "has a method OnClickNobody")]
    [InlineData("""<UiFriendSlot><Button click="OnClickVisit(3)"/></UiFriendSlot>""", "OnClickVisit takes 0 values")]
    [InlineData("""<UiFriendSlot><Image width="wide"/></UiFriendSlot>""", "\"wide\" is not a number")]
    public void Usual_mistakes_are_named_with_their_place(string markup, string complaint)
    {
        File.WriteAllText(Path.Combine(folder, "ui/Wrong.xml"), markup);
        Assets.Mount(folder);
        // Single also fails when one mistake draws a second error after it.
        var error = Assert.Single(Templates.Find("Wrong")!.Errors);
        Assert.StartsWith("ui/Wrong.xml(1): error:", error);
        Assert.Contains(complaint, error);
    }

    [Fact]
    public void A_field_that_nothing_fills_is_found()
    {
        File.WriteAllText(Path.Combine(folder, "ui/Empty.xml"), "<UiCostSlot><Image field=\"_imageCost\"/></UiCostSlot>");
        Assets.Mount(folder);
        // UiCostSlot has the fields _imageCost and _textCost, and the markup fills only the first.
        // Contains compares whole findings here, not parts of them.
        Assert.Contains("ui/Empty.xml(1): error: UiCostSlot._textCost is empty", TemplateChecker.CheckAll());
    }
}
