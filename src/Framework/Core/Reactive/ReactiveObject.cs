using System.ComponentModel;
using System.Runtime.CompilerServices;

namespace Quorvel.Core.Reactive;

/// <summary>Keeps the properties of a derived class by name, and tells when one becomes another.</summary>
public abstract class ReactiveObject : INotifyPropertyChanged
{
    readonly Dictionary<string, object?> _properties = [];

    public event PropertyChangedEventHandler? PropertyChanged;

    protected T? GetValue<T>(T? defaultValue = default, [CallerMemberName] string? propertyName = null) =>
        _properties.TryGetValue(Checked(propertyName), out var value) ? (T?)value : defaultValue;

    protected void SetValue<T>(T? value, [CallerMemberName] string? propertyName = null)
    {
        if (EqualityComparer<T>.Default.Equals(GetValue<T>(default, propertyName), value))
            return;
        _properties[Checked(propertyName)] = value;
        OnPropertyChanged(propertyName!);
    }

    protected virtual void OnPropertyChanged(string propertyName) => PropertyChanged?.Invoke(this, new(propertyName));

    static string Checked(string? propertyName) => propertyName ?? throw new InvalidOperationException("Missing caller member name");
}
