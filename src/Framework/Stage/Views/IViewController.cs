/*
 * Lets a caller await the loading, showing, hiding and unloading of something.
 */
namespace Quorvel.Stage.Core.Views;

public interface IViewController
{
    Task Load();
    Task Unload();
    Task Show();
    Task Hide();
}
