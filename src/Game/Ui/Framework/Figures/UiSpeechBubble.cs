namespace Quellmoor.Game;

/// <summary>Lets a figure beside it say something, another thing each time.</summary>
public sealed class UiSpeechBubble : Component
{
    private SPEECH_TYPE _heroSpeechType;
    private RichText _textSpeech;
    private TransCurveScaler _curveScaler;

    /// <summary>For places where the end decides what there is to say.</summary>
    public void SetOccasion(SPEECH_TYPE type) => _heroSpeechType = type;

    /// <summary>Hidden when the hero has nothing to say on this occasion.</summary>
    public void SetHero(int heroIdx) => Say(
        (TableManager.Instance.SpeechBubbleHeroTableData.FindGroupData(heroIdx) ?? [])
        .FindAll(row => row.type == _heroSpeechType).ConvertAll(static row => row.speech_idx));

    public void SetWindow(UI_WINDOW_TYPE windowType, int tabIdx) => Say(
        TableManager.Instance.SpeechBubbleWindowTableData.Infos
        .FindAll(row => row.window_type == windowType && row.tab_idx == tabIdx).ConvertAll(static row => row.speech_idx));

    private void Say(List<int> texts)
    {
        Owner.SetActive(texts.Count > 0);
        if (texts.Count == 0)
            return;
        _textSpeech.Text = LocalizeUtil.GetText(Dice.Views.Pick(texts));
        _curveScaler.Replay();
    }
}
