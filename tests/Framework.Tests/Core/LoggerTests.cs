/*
 * Checks the text of log lines and which records reach a writer. The first test formats records
 * made by hand. The others start a LogTape, log through the static Logger or a TagLogger, and then
 * read the records the tape has gathered.
 */
using Quorvel.Core.Logging;
using Quorvel.Core.Logging.Formatters;

namespace Framework.Tests.Core;

public class LoggerTests
{
    [Fact]
    public void Lines_show_time_level_thread_label_and_message()
    {
        // The level is padded to five characters and the thread to three, but a longer thread
        // number such as 1234 is not cut. An empty label leaves no brackets.
        var record = new Data(new DateTime(2024, 5, 6, 7, 8, 9, 12), "", LogLevel.Info, 1, "Signal Set", []);
        Assert.Equal("2024-05-06 07:08:09.012 INFO  1   Signal Set", Formatter.Default.Format(record));
        Assert.Equal("2024-05-06 07:08:09.012 ERROR 1234 [Net] lost", Formatter.Default.Format(
            record with { Label = "Net", Level = LogLevel.Error, ThreadId = 1234, Message = "lost" }));
    }

    [Fact]
    public void An_exception_is_told_with_all_that_is_in_it()
    {
        var log = LogTape.Start();
        // The second frame is wholly empty and is skipped, and the third has no file, so its "at"
        // line is missing.
        var frames = new[]
        {
            new LogFrame("Game.Hall", "Open", "String,Int32", "Hall.cs", 12, 5),
            new LogFrame("", "", "", "", 0, 0),
            new LogFrame("Game.Main", "Start", "", "", 0, 0),
        };
        Logger.Exception(new FramedPackedException(
            new AggregateException("two", new FormatException("first"), new TimeoutException("second")), frames));

        var record = Assert.Single(log.Records);
        Assert.Equal(LogLevel.Error, record.Level);
        // "first" appears twice because an AggregateException's InnerException is also the first
        // of its InnerExceptions. The frames come last, after all exceptions.
        Assert.Equal("""
            Quorvel.Core.Logging.FramedPackedException: two (first) (second)

            System.AggregateException: two (first) (second)

            System.FormatException: first

            System.FormatException: first

            System.TimeoutException: second


            	Game.Hall.Open(String,Int32)
            		(at Hall.cs:12,5)
            	Game.Main.Start()

            """.ReplaceLineEndings("\n"), record.Message);
    }

    [Fact]
    public void A_writer_that_always_fails_is_heard_by_its_caller_but_does_not_trap_the_logging_of_failures()
    {
        var log = LogTape.Start();
        // The tape keeps a record and then throws. Info lets that failure through to its caller.
        // Exception logs it as one more record, "the disk is full", and stops there, although
        // writing that record fails too; otherwise it would go on for ever.
        log.Fails = true;
        Assert.Throws<IOException>(() => Logger.Info("hello"));
        Logger.Exception(new FormatException("the cause"));
        Assert.Equal(["hello", "the cause", "the disk is full"], log.Records.Select(record =>
            record.Message.Split('\n')[0].Split(": ")[^1]));
    }

    [Fact]
    public void Writers_get_their_own_level_and_what_is_more_severe()
    {
        var log = LogTape.Start();
        // Trace lies below the tape's level and leaves no record, while Debug and the more severe
        // Fatal do.
        Logger.Trace("for nobody");
        Logger.Debug("steps");
        new TagLogger("Net").Fatal("lost");
        Assert.Equal([("", "steps"), ("Net", "lost")], log.Records.Select(record => (record.Label, record.Message)));
    }
}
