namespace Ginkgo;

/// <summary>A pressed or repeated key. <paramref name="Command"/> is Ctrl, or Cmd on a Mac.</summary>
public readonly record struct KeyEvent(Key Key, bool Shift = false, bool Command = false);
