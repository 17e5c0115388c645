namespace Quellmoor.Game;

/// <summary>Which room was pressed.</summary>
public sealed class MyStringEvent : UiEvent<string>;

/// <summary>Which player is meant.</summary>
public sealed class MyLongEvent : UiEvent<long>;

/// <summary>What was dragged, and what it was dropped on.</summary>
public sealed class MyDragEvent : UiEvent<(SceneObject? Dragged, SceneObject? Target)>;
