/*
 * Measures text work without opening a window: setting texts and asking for their meshes, asking
 * for heights, and looking up glyphs in the atlas. The measurements build on one another: numbers
 * are set before wrapping is turned on, and the heights are those of the sentences set last. The
 * static step runs on through all of them, so that each call brings new input.
 */
using System.Numerics;

namespace Quellmoor.Engine.Bench;

/// <summary>400 texts in boxes: reading, breaking and placing their letters, and drawing letters that were never seen before.</summary>
internal static class TextBench
{
    private const int Texts = 400;
    private const int Steps = 1000;
    private const int NewLetters = 1000;

    private static readonly string[] sentences =
    [
        "길드 전쟁이 곧 시작됩니다. 용사들은 성문 앞에 모여 주세요.",
        "The guild war begins soon. All heroes gather before the gate.",
        "「魔法使いの夜」は<color=yellow>きょう</color>始まります。",
        "Những <b>chiến binh</b> dũng cảm đã sẵn sàng",
    ];

    private static readonly List<RichText> texts = [];
    private static int step;

    public static void Run()
    {
        Assets.Mount(Folders.Content);
        var canvas = SceneObject.ForCanvas("canvas");
        for (var i = 0; i < Texts; i++)
        {
            var text = SceneObject.ForCanvas("text", canvas).Add<RichText>();
            text.Owner.Ui.SetSize(new Vector2(300, 200));
            texts.Add(text);
        }
        Measure.Steps("texts: 400 new numbers", Steps, () => Change(static (text, number) => text.SetNumber(number, "N0")));
        foreach (var text in texts)
            text.Wrap = true;
        // The number passed in grows by one each step, so each text moves on to the next sentence:
        // 1,000,001 % 4 = 1 picks the second.
        Measure.Steps("texts: 400 new sentences of 2 to 4 lines", Steps, () => Change(static (text, i) => text.Text = sentences[i % sentences.Length]));
        Measure.Steps("texts: 400 heights for another width", Steps, MeasureHeights);
        Measure.Steps($"texts: {NewLetters} letters drawn for the first time", 2, DrawLetters);
        Scenes.Clear();
    }

    private static void Change(Action<RichText, int> change)
    {
        step++;
        for (var i = 0; i < Texts; i++)
        {
            change(texts[i], 1_000_000 + step + i);
            // Asked for within the step, so that the mesh counts along with setting the text.
            texts[i].MeshFor(1);
        }
    }

    private static void MeasureHeights()
    {
        step++;
        // Widths run from 200 to 299 and start over, so no call asks for the width of the call
        // before.
        foreach (var text in texts)
            text.HeightFor(200 + step % 100);
    }

    private static void DrawLetters()
    {
        step++;
        for (var i = 0; i < NewLetters; i++)
        {
            // Each call takes the next block of 1000 letters out of nine. Two runs, warm-up
            // included, make four calls: after 6000 earlier steps these begin at 7000, 8000, 0 and
            // 1000, so no letter comes twice. More than nine calls would repeat blocks.
            var (face, glyph, _) = Font.Body.Look('가' + step * NewLetters % 9000 + i);
            GlyphAtlas.Find(face, glyph, 28, 5);
        }
    }
}
