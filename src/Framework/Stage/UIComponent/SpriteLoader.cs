using Ginkgo;

namespace Quorvel.Stage.Core.UIComponent;

/// <summary>Hides an image until its picture has been read, so that the window needn't wait for it.</summary>
public sealed class SpriteLoader : Component
{
    Image? _image;
    float alpha;
    bool _isLoading;

    bool IsLoaded => _image?.Sprite?.Texture is not Texture2D { IsReady: false };

    protected override void Created() => _image = GetComponent<Image>();

    protected override void EachFrame()
    {
        if (!IsLoaded && !_isLoading)
        {
            ((Texture2D)_image!.Sprite!.Texture).Request();
            alpha = _image.Alpha;
            _image.Alpha = 0;
            _isLoading = true;
        }
        else if (IsLoaded && _isLoading)
        {
            _image!.Alpha = alpha;
            _isLoading = false;
            Enabled = false;
        }
    }
}
