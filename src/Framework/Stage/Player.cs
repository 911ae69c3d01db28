/*
 * Sends each read and write of Preferences.Player through ServiceLocator.Dispatcher, so
 * ServiceLocator.Init must have run before the first call. The work lies in the Async methods;
 * each form without a task calls its Async twin without a token and blocks in GetResult, so that
 * wait can't be cancelled. Each call is dispatched by itself: between a HasKey and the GetInt
 * after it, a change from another thread can fall. Setting or deleting a key doesn't call Save.
 */
using Ginkgo;
using Quorvel.Core.Tasks;

namespace Quorvel.Stage.Core;

/// <summary>The player's preferences, for all threads. The forms without a task wait until it is done.</summary>
public static class Player
{
    public static void DeleteKey(string key) => DeleteKeyAsync(key).GetResult();

    public static Task DeleteKeyAsync(string key, CancellationToken token = default) =>
        ServiceLocator.Dispatcher.InvokeAsync(() => Preferences.Player.Delete(key), token);

    public static bool HasKey(string key) => HasKeyAsync(key).GetResult();

    public static Task<bool> HasKeyAsync(string key, CancellationToken token = default) =>
        ServiceLocator.Dispatcher.InvokeAsync(() => Preferences.Player.Has(key), token);

    /// <summary>
    /// Returns only when the main thread has done the write, so a read that follows on the same
    /// thread comes after it.
    /// </summary>
    public static void SetInt(string key, int value) => SetIntAsync(key, value).GetResult();

    /// <summary>
    /// The type of the value picks the overload of Set: an int here, while SetFloatAsync turns a
    /// whole number into a float first.
    /// </summary>
    public static Task SetIntAsync(string key, int value, CancellationToken token = default) =>
        ServiceLocator.Dispatcher.InvokeAsync(() => Preferences.Player.Set(key, value), token);

    public static int GetInt(string key, int defaultValue = 0) => GetIntAsync(key, defaultValue).GetResult();

    public static Task<int> GetIntAsync(string key, int defaultValue = 0, CancellationToken token = default) =>
        ServiceLocator.Dispatcher.InvokeAsync(() => Preferences.Player.GetInt(key, defaultValue), token);

    public static void SetFloat(string key, float value) => SetFloatAsync(key, value).GetResult();

    public static Task SetFloatAsync(string key, float value, CancellationToken token = default) =>
        ServiceLocator.Dispatcher.InvokeAsync(() => Preferences.Player.Set(key, value), token);

    public static float GetFloat(string key, float defaultValue = 0) => GetFloatAsync(key, defaultValue).GetResult();

    /// <summary>
    /// The default travels with the key into the one dispatched read, so no separate HasKey is
    /// needed.
    /// </summary>
    public static Task<float> GetFloatAsync(string key, float defaultValue = 0, CancellationToken token = default) =>
        ServiceLocator.Dispatcher.InvokeAsync(() => Preferences.Player.GetFloat(key, defaultValue), token);

    public static void SetString(string key, string value) => SetStringAsync(key, value).GetResult();

    public static Task SetStringAsync(string key, string value, CancellationToken token = default) =>
        ServiceLocator.Dispatcher.InvokeAsync(() => Preferences.Player.Set(key, value), token);

    public static string GetString(string key, string defaultValue = "") => GetStringAsync(key, defaultValue).GetResult();

    public static Task<string> GetStringAsync(string key, string defaultValue = "", CancellationToken token = default) =>
        ServiceLocator.Dispatcher.InvokeAsync(() => Preferences.Player.GetText(key, defaultValue), token);

    /// <summary>Brings all changes to the disk.</summary>
    public static void Save() => SaveAsync().GetResult();

    /// <inheritdoc cref="Save"/>
    public static Task SaveAsync(CancellationToken token = default) =>
        ServiceLocator.Dispatcher.InvokeAsync(Preferences.Player.Save, token);
}
