namespace Ginkgo;

/// <summary>An event object and what it is raised for.</summary>
public sealed record EventTriggerEntry(EventTriggerType Type, ValueEvent<PointerEvent> Event);
