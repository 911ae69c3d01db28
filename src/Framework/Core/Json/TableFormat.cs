namespace Quorvel.Core.Json;

/// <summary>The records of which a table file is made, each announced by its first byte.</summary>
enum TableRecord : byte
{
    Header = 0,
    ClassWithId = 1,
    SystemClassWithMembersAndTypes = 4,
    ClassWithMembersAndTypes = 5,
    ObjectString = 6,
    Array = 7,
    Reference = 9,
    Null = 10,
    End = 11,
    Library = 12,
    FewNulls = 13,
    Nulls = 14,
}

enum MemberKind : byte
{
    Primitive = 0,
    String = 1,
    Class = 4,
}

enum PrimitiveKind : byte
{
    Boolean = 1,
    Int32 = 8,
    Int64 = 9,
}
