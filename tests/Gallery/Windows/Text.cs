/*
 * Fills the text sample with strings that try tags, gradients, fonts, line breaks, overflow and
 * joined letters. The labels come from the template, and OnStarted only gives them their values.
 */
using System.Numerics;
using Quellmoor.Engine;

namespace Quellmoor.Gallery;

public class UiTextWindow : SampleWindow
{
    private RichText _textTags, _textGradient, _textDigits, _textStory, _textRest, _textTurned, _textMixed;
    /// <summary>
    /// OnStarted uses the indices 0 to 2 of both arrays, so each needs three places.
    /// </summary>
    private RichText[] _textFaces = new RichText[3];
    private RichText[] _textWrapped = new RichText[3];

    protected override void OnStarted()
    {
        // The "a<b" at the end opens no tag and should stay as plain letters.
        _textTags.Text = "<color=yellow>yellow <size=140%>large</size></color> <b>bold</b> <link=shop><color=#8FE4FF>a link</color></link> <sprite=gold>250 a<b";
        _textGradient.Text = "<gradient=\"Grade_6\">신화</gradient> <gradient=\"Grade_7\">초월 Grade</gradient>";
        (_textFaces[0].Font, _textFaces[0].Text) = (Font.Register("Rounded", "Baloo2.ttf"), "AWAKEN Tỷ lệ");
        (_textFaces[1].Font, _textFaces[1].Text) = (Font.Register("Pop", "MochiyPopOne.ttf"), "覚醒パーティー");
        (_textFaces[2].Font, _textFaces[2].Text) = (Font.Register("Plain", "NotoSansSC.otf"), "勇士觉醒 LEVEL");
        _textDigits.SetNumber(9_876_543, "N0");
        _textWrapped[0].Text = "길드 전쟁이 곧 시작됩니다. 용사들은 성문 앞에 모여 주세요. <color=yellow>보상</color>은 우편으로 갑니다.";
        _textWrapped[1].Text = "「魔法使いの夜、」と彼女は言った。パーティーはきょう、森で始まります。";
        _textWrapped[2].Text = "The guild war begins soon. All brave heroes gather before the gate, and rewards will be sent by mail to everybody who fought.";
        // Linked before the text is set, so that what finds no room in _textStory can go on in
        // _textRest. The colour spans most of the story, so the break may fall inside it.
        _textStory.OverflowText = _textRest;
        _textStory.Text = "옛날 옛적 고요한 늪가에 <color=yellow>작은 마을이 있었습니다. 밤마다 반딧불이 춤추고, 아이들은 용사의 이야기를 들으며</color> 잠들었습니다.";
        _textTurned.Owner.Transform.LocalRotation = new Vector3(0, 0, 8);
        // The escapes are three parts of one Korean syllable and a letter with two accents, which
        // should each be drawn as one. The last character takes two UTF-16 units, so it must not
        // be split.
        _textMixed.Text = "Lv.<size=150%>42</size> <size=70%>전투력</size> <b><color=yellow>+1,250</color></b> 낱자 \u1112\u1161\u11ab e\u0302\u0323 ㅋㅋ ☃ 𠮷";
    }
}
