using System.Numerics;

namespace Game.Fight;

/// <summary>Lets cards fly from the table into the player's hand.</summary>
public sealed class ViewGetMahJong : IL_UIBase
{
    const int duration = 10;

    /// <param name="point">Where the card lies: at the table in space, or on the screen where the flat one serves.</param>
    /// <param name="callback">Runs when the card has arrived.</param>
    public void GetMahJong(Vector3 point, int card, Action? callback)
    {
        var mahJong = SceneObject.Find("GetMahJong")!;
        var startPosition = ViewCamera.mCamera is { } camera ? Scene.Current.Screen.ToWorld(camera.ToScreen(point).AsVector2()) : point;
        var flying = mahJong.Clone(Transform);
        flying.GetComponent<Image>()!.Show(CardFaces.InHand(card, FightManager.Instance.paiJuInfo!.WildCards[0]));
        flying.Transform.Position = startPosition;
        flying.IsActive = true;
        flying.AddComponent<TransformTranslation>().TranslationWordSpace(startPosition, mahJong.Transform.Position, duration, 0, () =>
        {
            flying.Destroy();
            callback?.Invoke();
        });
    }
}
