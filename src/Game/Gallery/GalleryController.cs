using Quorvel.Stage.Core.Views;

namespace Game;

/// <summary>Shows a view of the gallery.</summary>
sealed class GalleryController(IView view) : ViewController<IView>(view);
