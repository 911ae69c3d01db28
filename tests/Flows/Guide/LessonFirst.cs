namespace Flows;

/// <summary>The same game before the first play.</summary>
public sealed class LessonFirst : Lesson
{
    protected override int Steps => 0;
}
