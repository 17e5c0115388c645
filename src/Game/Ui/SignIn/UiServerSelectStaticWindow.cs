namespace Quellmoor.Game;

/// <summary>Chooses the region. Another one has other accounts, so the title begins anew with it.</summary>
public sealed class UiServerSelectStaticWindow : UiStaticPopupWindow<UiServerSelectStaticWindow>, IAddToEscape
{
    // By region, without NONE.
    private Toggle[] _toggles = new Toggle[2];
    private SERVER_TYPE _serverType;

    public override void Open()
    {
        base.Open();
        RefreshWindow();
        UiTweenWindowLoading.OpenPopup(Owner);
    }

    public override void RefreshWindow()
    {
        _serverType = GameOptionUtil.ServerType;
        if (_toggles.IsValid((int)_serverType - 1))
            _toggles[(int)_serverType - 1].SetWithoutEvent(true);
    }

    /// <summary>The switch that goes off says so too.</summary>
    public void OnValueChanged(bool value)
    {
        var chosen = Array.FindIndex(_toggles, static toggle => toggle.Owner.ActiveSelf && toggle.IsOn);
        if (value && chosen >= 0)
            _serverType = (SERVER_TYPE)(chosen + 1);
    }

    public override void Quit()
    {
        if (_serverType != GameOptionUtil.ServerType)
            SceneController.TitleSceneManager?.ChangeServer(_serverType);
        base.Quit();
    }
}
