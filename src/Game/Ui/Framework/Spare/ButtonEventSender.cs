namespace Quellmoor.Game;

/// <summary>A button that shows some objects and hides others.</summary>
public sealed class ButtonEventSender : Component
{
    public sealed class SetActiveData
    {
        public SceneObject _object;
        public bool _isActive;
    }

    private SetActiveData[] _setActiveDatas = [];

    public void OnClickButton()
    {
        foreach (var data in _setActiveDatas)
            data._object.SetActive(data._isActive);
    }
}
