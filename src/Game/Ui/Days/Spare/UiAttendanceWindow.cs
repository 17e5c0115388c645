namespace Quellmoor.Game;

/// <summary>A page for the calendars beside others; they have a window of their own.</summary>
public sealed class UiAttendanceWindow : UiBaseWindow;
