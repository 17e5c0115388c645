/*
 * Looks up Japanese lines by their Korean and English text together, and checks that gaps and
 * leftovers in the language files are reported. Find returns null for what it cannot translate.
 * The tests share one read-only table, while the last one spoils game tables of its own.
 */
namespace Quellmoor.Content.Tests;

public sealed class TranslationTests
{
    private static readonly Translations japanese = new("japanese");

    [Fact]
    public void One_line_serves_a_sentence_with_all_numbers()
    {
        var text = japanese.Find("17.5초 동안 걸음을 43% 늦춰요.", "Slows by 43% for 17.5 s.");
        // English has 43 first and Korean 17.5; the translation must follow the Korean order.
        Assert.Matches("17.5.*43", text);
        Assert.Equal(text + text, japanese.Find("17.5초 동안 걸음을 43% 늦춰요. 17.5초 동안 걸음을 43% 늦춰요.",
            "Slows by 43% for 17.5 s. Slows by 43% for 17.5 s."));
    }

    [Fact]
    public void One_line_serves_a_sentence_about_all_places()
    {
        // Removing the placeholders leaves the bare place name, which the sentence below must
        // contain with 11-1 filled in.
        var above = japanese.Find("이슬눈 샘 {0}-{1}", "Dew Eye {0}-{1}")!.Replace(" {0}-{1}", "");
        var below = japanese.Find("이슬눈 샘 아래 {0}-{1}", "Under Dew Eye {0}-{1}")!.Replace(" {0}-{1}", "");
        Assert.Contains(above, below);
        Assert.NotEqual(above, below);
        Assert.EndsWith($"{below} 11-1", japanese.Find("샘 깨우기: 이슬눈 샘 아래 11-1", "Wake the spring: Under Dew Eye 11-1"));
        Assert.Null(japanese.Find("없는 곳 아래", "Under no such place"));
    }

    [Fact]
    public void What_nobody_has_translated_is_not_made_up() => Assert.Null(japanese.Find("없는 말 7", "No such words 7"));

    [Fact]
    public void Texts_that_are_missing_or_gone_are_named()
    {
        var tables = new Tables();
        tables[Tables.BuiltIn].Add("here", ("korean", "없는 말 7"), ("english", "No such words 7"));
        tables["String"].Rows.RemoveAll(text => text["english"] == "Claim");
        // Each language owes one fault; sorting both sides makes their order irrelevant.
        Assert.Equal(Translations.Languages.Select(language => $"here: content/languages/{language.File}.tsv has no line for \"No such words 7\"").Order(),
            Translations.Check(tables).Where(fault => fault.StartsWith("here")).Order());
        Assert.Contains("content/languages/japanese.tsv:2: the game has no text \"Claim\" any more", Translations.Check(tables));
    }
}
