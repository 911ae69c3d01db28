using Game.Data;
using Quorvel.Core.Serialization;

namespace Practice.Tests;

/// <summary>Writes tables as the packer leaves them for the server.</summary>
static class TableFile
{
    public static void Write<T>(string assetFolder, params T[] rows)
    {
        Directory.CreateDirectory($"{assetFolder}/tables");
        using var file = File.Create($"{assetFolder}/tables/{typeof(T).Name}");
        rows.ToList().SerializeBytes().CopyTo(file);
    }

    /// <summary>What card tables ask about skills; nobody has any.</summary>
    public static void WriteNoSkills(string assetFolder)
    {
        Write<SkillData>(assetFolder);
        Write<SkillCardData>(assetFolder);
        Write<RoleStarSkillData>(assetFolder);
        Write<RoleStarHonorData>(assetFolder);
        Write<RoleHonorData>(assetFolder);
        Write<RoleGroupData>(assetFolder);
        Write<RoleGroupSkillData>(assetFolder);
    }
}
