using Quellmoor.Engine;

namespace Quellmoor.Gallery;

public class UiTextWindow : SampleWindow
{
    private RichText _textTags, _textGradient, _textDigits;
    private RichText[] _textFaces = new RichText[3];
    private RichText[] _textWrapped = new RichText[3];

    protected override void OnStarted()
    {
        TextGradient.Register("sunset", new TextGradient(new Color(1, 0.95f, 0.5f), new Color(1, 0.35f, 0.2f)));
        _textTags.Text = "<color=yellow>yellow <size=140%>large</size></color> <b>bold</b> <link=shop><color=#8FE4FF>a link</color></link> <sprite=gold>250 a<b";
        _textGradient.Text = "<gradient=\"sunset\">초월 Gradient</gradient>";
        (_textFaces[0].Font, _textFaces[0].Text) = (Font.Register("Rounded", "Baloo2.ttf"), "AWAKEN Tỷ lệ");
        (_textFaces[1].Font, _textFaces[1].Text) = (Font.Register("Pop", "MochiyPopOne.ttf"), "覚醒パーティー");
        (_textFaces[2].Font, _textFaces[2].Text) = (Font.Register("Plain", "NotoSansSC.otf"), "勇士觉醒 LEVEL");
        _textDigits.SetNumber(9_876_543, "N0");
        _textWrapped[0].Text = "길드 전쟁이 곧 시작됩니다. 용사들은 성문 앞에 모여 주세요. <color=yellow>보상</color>은 우편으로 갑니다.";
        _textWrapped[1].Text = "「魔法使いの夜、」と彼女は言った。パーティーはきょう、森で始まります。";
        _textWrapped[2].Text = "The guild war begins soon. All brave heroes gather before the gate, and rewards will be sent by mail to everybody who fought.";
    }
}
