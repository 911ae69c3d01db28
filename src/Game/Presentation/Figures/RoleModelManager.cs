using System.Numerics;

namespace Game.General;

/// <summary>
/// Hands out places for figures, ten units apart, so that no portrait shows two of them.
/// The first is beside the card table: its guests sit around the origin.
/// </summary>
public static class RoleModelManager
{
    const float Distance = 10;

    static readonly Dictionary<int, ModelContainer> roleDic = [];
    static readonly List<int> indexList = [0, 1, 2, 3, 4, 5];
    static SceneObject? sceneLightItem;

    /// <summary>The first free place. One whose figure was destroyed with its screen is taken back.</summary>
    public static int RandomPos
    {
        get
        {
            foreach (var slot in indexList)
            {
                if (!roleDic.TryGetValue(slot, out var taken))
                    return slot;
                if (taken.Container.IsAlive())
                    continue;
                DelContainer(slot);
                return slot;
            }
            indexList.Add(indexList.Count);
            return indexList[^1];
        }
    }

    public static int NewContainer(bool isNeedCamera) => NewContainer(isNeedCamera, RandomPos);

    public static int NewContainer(bool isNeedCamera, int num) => Add(isNeedCamera, num, new((num + 1) * Distance, 0, 0));

    public static int NewContainer(bool isNeedCamera, Vector3 pos) => Add(isNeedCamera, RandomPos, pos);

    static int Add(bool isNeedCamera, int slot, Vector3 position)
    {
        roleDic.Add(slot, new(Load("RoleContainer"), position, isNeedCamera));
        CreateRoleLight();
        return slot;
    }

    public static ModelContainer? Get(int num) => roleDic.GetValueOrDefault(num);

    public static void DelContainer(int num)
    {
        if (roleDic.Remove(num, out var container))
            container.Dispose();
    }

    /// <summary>One light serves all figures that are shown by themselves.</summary>
    public static void CreateRoleLight()
    {
        if (sceneLightItem.IsAlive())
            return;
        sceneLightItem = Load("RoleLight");
        sceneLightItem.SetLayer(ModelContainer.FigureLayer);
        sceneLightItem.Transform.SetParent(Scene.Current.Find("Root/3DRoot")?.Transform);
    }

    public static void OnCloseRoleLight(bool show)
    {
        if (sceneLightItem.IsAlive())
            sceneLightItem.IsActive = show;
    }

    static SceneObject Load(string template) =>
        AssetManage.Instance.LoadSceneObject(template) ?? throw new InvalidDataException($"no archive holds {template}");
}
