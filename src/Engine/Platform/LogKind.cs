/*
 * Sorts log entries; each value is an index into Log's keepsStack.
 */
namespace Ginkgo;

public enum LogKind { Log, Warning, Error, Assertion, Exception }
