namespace Quorvel.Stage.Core;

public abstract class AppBase;
