namespace Flows;

/// <summary>The same game when only the full house is still to be laid.</summary>
public sealed class LessonLater : Lesson
{
    protected override int Steps => 4;
}
