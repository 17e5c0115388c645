namespace Quellmoor.Game;

/// <summary>How many answers a message has.</summary>
public enum MessageWindowType
{
    OneButton, TwoButton,

    /// <summary>Two; what the player agrees to cannot be undone.</summary>
    Danger,

    /// <summary>Two ways to go on; the back key takes neither.</summary>
    Choice,
}

/// <summary>A message or a question. There is one: the next takes its place.</summary>
public sealed class UiMessagePopupWindow : UiStaticPopupWindow<UiMessagePopupWindow>, IAddToEscape
{
    private SceneObject _groupTitle;
    private RichText _textTitle;
    private RichText _textTitleBuiltIn;
    private RichText _textMessage;
    private RichText _textMessageBuiltIn;
    private RichText _textButtonOk;
    private RichText _textButtonDanger;
    private RichText _textButtonCancel;
    private Button _buttonOne;
    private Button _buttonDanger;
    private Button _buttonTwo;
    private SceneObject _objectServer;
    private RichText _textServer;
    private Action<bool>? _callback;
    private bool _isEscapeQuit;
    private bool _isChoice;
    private bool _isBuiltIn;
    private PressRest _rest;

    /// <summary>Somebody waits for the answer.</summary>
    public bool IsAsking => IsOpen(false) && _callback is not null;

    /// <summary>The game ends with it: nothing takes its place.</summary>
    public bool IsLast => IsAsking && _isEscapeQuit;

    public string Message => (_isBuiltIn ? _textMessageBuiltIn : _textMessage).Text;

    public void SetMessage(
        string message, string title, Action<bool>? callback, MessageWindowType type, string textOk, string textCancel, bool isEscapeQuit)
    {
        (_isBuiltIn ? _textTitleBuiltIn : _textTitle).Text = title;
        _groupTitle.SetActive(title.Length > 0);
        (_isBuiltIn ? _textMessageBuiltIn : _textMessage).Text = message;
        _textButtonDanger.Text = _textButtonOk.Text = textOk.Length > 0 ? textOk : BuiltInStringId.OK;
        _textButtonCancel.Text = textCancel.Length > 0 ? textCancel : BuiltInStringId.CANCEL;
        _callback = callback;
        _isEscapeQuit = isEscapeQuit;
        _isChoice = type == MessageWindowType.Choice;
        _buttonOne.Owner.SetActive(type != MessageWindowType.Danger);
        _buttonDanger.Owner.SetActive(type == MessageWindowType.Danger);
        _buttonTwo.Owner.SetActive(type != MessageWindowType.OneButton);
        _objectServer.SetActive(SceneController.TitleSceneManager is not null);
        _textServer.Text = LocalizeUtil.GetServerName(GameOptionUtil.ServerType);
    }

    public void SetBuiltInFont(bool isBuiltIn)
    {
        _isBuiltIn = isBuiltIn;
        _textTitle.Owner.SetActive(!isBuiltIn);
        _textMessage.Owner.SetActive(!isBuiltIn);
        _textTitleBuiltIn.Owner.SetActive(isBuiltIn);
        _textMessageBuiltIn.Owner.SetActive(isBuiltIn);
    }

    /// <summary>Another region may be open where this one is not.</summary>
    public void OnClickSelectServer() => UiServerSelectStaticWindow.Instance?.Open();

    public void OnClickOk() => Answer(true);

    public void OnClickCancel() => Answer(false);

    public override void Quit()
    {
        base.Quit();
        if (_isEscapeQuit)
            GameUtil.Quit();
    }

    protected override void OnBackKey()
    {
        if (_isChoice)
            Quit();
        else
            Answer(false);
    }

    protected override void OnCreated()
    {
        _buttonOne.Click.Add(() => Press(OnClickOk));
        _buttonDanger.Click.Add(() => Press(OnClickOk));
        _buttonTwo.Click.Add(() => Press(OnClickCancel));
    }

    /// <summary>The answer may bring the next question, with its buttons in the same place: a double click answers only the first.</summary>
    private void Press(Action answer)
    {
        if (_rest.IsOn)
            return;
        _rest.Start();
        answer();
    }

    /// <summary>The answer may open the next message.</summary>
    private void Answer(bool isSelect)
    {
        var callback = _callback;
        Quit();
        callback?.Invoke(isSelect);
    }
}
