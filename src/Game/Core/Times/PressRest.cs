namespace Quellmoor.Game;

/// <summary>After a press that changes what lies under the pointer: the second click of a double click is not meant for that.</summary>
public struct PressRest
{
    private double _until;

    public readonly bool IsOn => Clock.SinceStart < _until;

    public void Start() => _until = Clock.SinceStart + SingleRequest.SecondPress;
}
