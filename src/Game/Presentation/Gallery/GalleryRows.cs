/*
 * Opens a list of ten thousand rows, which are filled through FillRow, and shows a dressed figure
 * by way of its camera's texture. The figure is made here and not by RoleModelManager, so this
 * component keeps it and has to dispose of it when it is destroyed.
 */
using System.Numerics;
using Game.General;

namespace Game;

/// <summary>Fills the gallery's long list, and dresses somebody for its picture.</summary>
public sealed class GalleryRows : Component
{
    const int Count = 10_000, RowExtent = 72;
    const int Woman = 2;
    const string Colors = """{"Color_Hair":"3A2831FF","Color_Body":"FFECDDFF","Color_Eye":"FFFFFFFF"}""";

    static readonly string[] heads = ["flower-seller", "ferry-captain", "tea-master", "pipa-player", "tram-driver", "herbalist", "photographer"];

    ModelContainer? figure;

    protected override void Started()
    {
        var list = SceneObject.GetComponentBelow<UIScrollControl>()!;
        list.OpenControl(list.SceneObject.Find("Viewport/Content/Row")!, Count, RowExtent, 1, FillRow);
        ShowFigure(SceneObject.GetComponentBelow<RawImage>()!);
    }

    protected override void Destroyed() => figure?.Dispose();

    /// <summary>
    /// Index 0 gives the first head, guest 1 and the number 10000. Index 9999 gives heads[3], since
    /// 9999 % 7 is 3, with guest 10000 and the number 1.
    /// </summary>
    static void FillRow(int index, SceneObject row)
    {
        row.Find<Image>("Head")?.Show($"people/head/{heads[index % heads.Length]}");
        row.Find<Text>("Name")?.Content = $"第 {index + 1} 位茶客";
        row.Find<Text>("Number")?.Content = $"{Count - index}";
    }

    void ShowFigure(RawImage picture)
    {
        RoleModelManager.CreateRoleLight();
        // RoleModelManager's numbered places start at x = 10 and go on in tens, so 500 lies beyond
        // the first 49.
        figure = new(AssetManage.Instance.LoadSceneObject("RoleContainer")!, new Vector3(500, 0, 0), isNeedCamera: true);
        figure.ChangeRole(Woman, sit: false);
        var clothes = figure.GetDefaultClothData(Woman);
        figure.RefreshModelData(Colors);
        figure.RefreshClothData(Colors, clothes, ModelContainer.FigureLayer);
        figure.RoleUICamera?.GetComponent<Camera>()?.FieldOfView = 25;
        picture.Texture = figure.CameraTexture;
    }
}
