/*
 * Checks how a number becomes a text, and how what is on screen follows a change of language. The
 * built-in texts are there as soon as LocalizeManager exists; LoadDownloaded adds those of the
 * String table. SetLanguage then reaches the labels, fonts, fields and choices that have
 * registered, and after them the callbacks. The constructor installs the built-in table, so each
 * test decides only when the rest is loaded.
 */
namespace Quellmoor.Game.Tests;

/// <summary>Texts in the language of the player, before and after the download.</summary>
public sealed class LanguageTests : GameTest
{
    private const int Greeting = 10355;

    public LanguageTests()
    {
        // Three languages have a column. Text 114 asks for a second value in English, which the
        // test of unfitting values relies on.
        Install("Resources/tablescriptableobject/BuiltInString.asset", Rows(
            "idx|korean|english|filipino",
            "34|알림|Notice|Paunawa",
            "114|실패 {0}|Failed {1}|"));
    }

    [Fact]
    public void Texts_arrive_in_two_steps()
    {
        // Before the manager exists a number is shown in brackets instead of failing.
        Assert.Equal("[34]", LocalizeUtil.GetText(34));
        LocalizeManager.CreateInstance();
        Assert.Equal(("Notice", "[10355]", ""), (LocalizeUtil.GetText(34), LocalizeUtil.GetText(Greeting), LocalizeUtil.GetText("0")));
        LoadDownloaded();
        // The downloaded table has another text for 34, but the built-in one wins. A key may have
        // blanks around it, and one that is no number is shown as it is.
        Assert.Equal(("Notice", "Hello {0}", "abc"), (LocalizeUtil.GetText(34), LocalizeUtil.GetText(" 10355 "), LocalizeUtil.GetText("abc")));
        Assert.Empty(Errors);
    }

    [Theory]
    [InlineData(LANGUAGE_TYPE.KR, "알림")]
    [InlineData(LANGUAGE_TYPE.CNS, "Notice")]   // has no texts of its own
    [InlineData(LANGUAGE_TYPE.PH, "Paunawa")]
    [InlineData(LANGUAGE_TYPE.JP, "")]          // an empty cell stays empty
    public void Each_language_has_its_column(LANGUAGE_TYPE language, string notice)
    {
        LocalizeManager.Instance.SetLanguage(language);
        Assert.Equal(notice, LocalizeUtil.GetText(34));
    }

    /// <summary>
    /// VN swaps the point and the comma. The ratio is in hundredths of a percent, so 420 is 4.2%.
    /// </summary>
    [Theory]
    [InlineData(LANGUAGE_TYPE.PH, "3,420 12.3 A 1.23a 4.2%", "Huwebes")]
    [InlineData(LANGUAGE_TYPE.VN, "3.420 12,3 A 1,23a 4,2%", "Thứ Năm")]
    public void Numbers_and_days_are_written_as_the_language_has_them(LANGUAGE_TYPE language, string numbers, string thursday)
    {
        LocalizeManager.Instance.Initialize();
        LocalizeManager.Instance.SetLanguage(language);
        Assert.Equal(numbers, $"{3420.ToCount()} {12345L.ToPrice()} {1234L.ToDamagePrice()} {STAT_TYPE.ATK_RATIO.ToText(420)}");
        Assert.Equal(thursday, new DateTime(2026, 12, 24).ToDayOfWeekText());
    }

    [Fact]
    public void A_text_that_does_not_fit_its_values_shows_its_number()
    {
        LocalizeManager.Instance.Initialize();
        // English asks for {1} but gets one value only, so the number is shown; Korean asks for
        // {0} and is filled.
        Assert.Equal("[114]", BuiltInStringId.STRING_ID_114(3000));
        LocalizeManager.Instance.SetLanguage(LANGUAGE_TYPE.KR);
        Assert.Equal("실패 3000", BuiltInStringId.STRING_ID_114(3000));
        // Called directly, without any value, the same lack is an exception.
        Assert.Throws<FormatException>(() => LocalizeUtil.Format(114));
    }

    [Fact]
    public void Labels_follow_the_language_with_their_values()
    {
        LoadDownloaded();
        var label = SceneObject.ForCanvas("label").Add<RichText>();
        var hidden = SceneObject.ForCanvas("hidden").Add<RichText>();
        // Switched off before it gets its text, so it stays empty until it is shown, and then
        // takes the language of that moment.
        hidden.Owner.SetActive(false);
        label.SetLocalizeText(Greeting, "Mori");
        hidden.SetLocalizeText(34);
        Assert.Equal(("Hello Mori", ""), (label.Text, hidden.Text));

        var heard = new List<string>();
        var callback = new SceneObject("callback").Add<LocalizeCallback>();
        // Notes the label as it stands during the callback, which proves that labels change before
        // callbacks are told.
        callback.OnLocalizeCallback.Add(_ => heard.Add(label.Text));
        LocalizeManager.Instance.SetLanguage(LANGUAGE_TYPE.KR);
        hidden.Owner.SetActive(true);
        Assert.Equal(("Mori님 안녕", "알림"), (label.Text, hidden.Text));
        Assert.Equal(["Mori님 안녕"], heard);   // told last, once

        // Replaces the values only; the label keeps its number and language.
        label.FormatLocalize("Sol");
        Assert.Equal("Sol님 안녕", label.Text);
        Assert.Equal(LANGUAGE_TYPE.KR, GameOptionUtil.Language);
    }

    [Fact]
    public void Things_that_outlive_their_scene_register_when_they_are_shown_again()
    {
        LoadDownloaded();
        var label = SceneObject.ForCanvas("kept").Add<RichText>();
        // The label outlives the scene, but what was registered for changes of language does not.
        label.Owner.SurvivesSceneLoads = true;
        label.SetLocalizeText(34);
        Frames(1);
        Scenes.Register("next", () => { });
        Scenes.Load("next");
        Frames(1);
        LocalizeManager.Instance.SetLanguage(LANGUAGE_TYPE.KR);
        // Still the old text, because the change did not reach it. Switching it off and on
        // registers it again and brings its text up to date.
        Assert.Equal("Notice", label.Text);
        label.Owner.SetActive(false);
        label.Owner.SetActive(true);
        Assert.Equal("알림", label.Text);
    }

    /// <summary>
    /// The ending of the name is exchanged for that of the language and the family is kept. EN
    /// shares the KR letters of the title font.
    /// </summary>
    [Theory]
    [InlineData("BaseFont_KR", LANGUAGE_TYPE.JP, "BaseFont_JP")]
    [InlineData("BaseFont_CNS", LANGUAGE_TYPE.VN, "BaseFont_VN")]
    [InlineData("TitleFont_JP", LANGUAGE_TYPE.EN, "TitleFont_KR")]
    public void Letters_and_their_outline_change_together(string font, LANGUAGE_TYPE language, string expected)
    {
        LoadDownloaded();
        LanguageFonts.Use(LANGUAGE_TYPE.EN);
        var label = SceneObject.ForCanvas("label").Add<RichText>();
        (label.Font, label.SharedFontMaterial) = (Font.Find(font), FontMaterial.Find($"{font} - Outline"));
        label.Owner.Add<LocalizeTMPFont>().SetDirty();
        // Setting the language that is already in use would be no change, so the case with EN goes
        // by way of KR.
        if (language == LocalizeManager.Instance.CurrentLanguage)
            LocalizeManager.Instance.SetLanguage(LANGUAGE_TYPE.KR);
        LocalizeManager.Instance.SetLanguage(language);
        Assert.Equal((expected, $"{expected} - Outline"), (label.Font!.Name, label.SharedFontMaterial!.Name));
    }

    [Fact]
    public void Fields_and_choices_speak_the_players_language()
    {
        LoadDownloaded();
        ComponentTypes.Add(typeof(LocalizeManager).Assembly);
        Install("ui/styles.xml", "<Styles/>");
        // The keys stand in the template as attributes of components, which is why their assembly
        // is registered above.
        Install("ui/Form.xml", """
            <Box>
              <InputField LocalizeInputField.LocalizeKey="34"/>
              <Dropdown LocalizeDropdown.LocalizeKeys="34 10355"><RichText/></Dropdown>
            </Box>
            """);
        var form = Templates.Make("Form")!;
        var (field, choice) = (form.GetBelow<InputField>()!, form.GetBelow<Dropdown>()!);
        // Counted from 0, so this chooses the text of key 10355.
        choice.Value = 1;
        Assert.Equal(("Notice", "Hello {0}"), (field.Placeholder, choice.Caption!.Text));
        LocalizeManager.Instance.SetLanguage(LANGUAGE_TYPE.KR);
        // The choices are written anew, but the player's choice stays.
        Assert.Equal(("알림", "{0}님 안녕", 1), (field.Placeholder, choice.Caption!.Text, choice.Value));
    }

    private void LoadDownloaded()
    {
        // Text 34 is here too, with other words, so that a test can see which table wins.
        LoadTables(("String", Rows("idx|korean|english", "10355|{0}님 안녕|Hello {0}", "34|다른 것|Something else")));
        // Only after the tables have been read, since this is when the manager takes their texts
        // over.
        LocalizeManager.Instance.SetLoadedBundle();
    }
}
