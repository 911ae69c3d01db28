using System.Numerics;
using Game.General;

namespace Game.Hall;

/// <summary>Shows on each outfit's button what the chosen figure looks like in it.</summary>
public sealed class OutfitPictures
{
    /// <summary>Far from the stage, and so far from one another that no picture shows two of them.</summary>
    const float First = 100, Distance = 10;

    const float Exposure = .8f;

    /// <summary>A slow program may have drawn nothing in that time.</summary>
    const int LeastPictures = 2;

    readonly Component screen;
    readonly List<ModelContainer> figures = [];
    Ginkgo.Timer? taking;
    int taken;

    public OutfitPictures(Component screen, Transform buttons)
    {
        this.screen = screen;
        foreach (var button in buttons.Children)
        {
            var place = new Vector3(First + figures.Count * Distance, 0, 0);
            var container = AssetManage.Instance.LoadSceneObject("RoleContainer")!;
            var figure = new ModelContainer(container, place, isNeedCamera: true) { IsFar = true };
            if (figure.RoleUICamera is { } view)
            {
                view.LocalPosition = new(0, .48f, 2.08f);
                var camera = view.GetComponent<Camera>()!;
                camera.FieldOfView = 14.8f;
                if (figures.Count == 0)
                    camera.Finished += () => taken++;
            }
            button.SceneObject.Find<RawImage>("Picture")?.Texture = figure.CameraTexture;
            figures.Add(figure);
        }
    }

    public void Show(RoleFigure.OriginalRole sex, RoleFigure figure)
    {
        Take();
        var shape = figure.ModelData.ToString();
        foreach (var (index, picture) in figures.Index())
        {
            picture.ChangeRole((int)sex, sit: false);
            picture.RefreshModelData(shape);
            picture.RefreshClothData(shape, [.. figure.OutfitAt(index)], ModelContainer.FigureLayer);
        }
    }

    /// <summary>
    /// Pictures stand still, and so do their figures once they are taken.
    /// To be called again when the window changes its size.
    /// </summary>
    public void Take()
    {
        Pose(true);
        taking?.Cancel();
        taken = 0;
        taking = screen.Every(Exposure, () =>
        {
            if (taken < LeastPictures)
                return;
            Pose(false);
            taking?.Cancel();
        });
    }

    void Pose(bool isPosing) => figures.ForEach(figure => figure.Container?.IsActive = isPosing);

    public void Dispose() => figures.ForEach(figure => figure.Dispose());
}
