using System.Reflection;
using System.Runtime.CompilerServices;
using Ginkgo;
using Quorvel.Core.Linq;

namespace Quorvel.Stage.Core.Asset.Models;

/// <summary>Gives each engine object its one handle, for as long as anybody has the object.</summary>
public sealed class SmartObjectManager
{
    readonly SmartObject.Factory _smartObjectFactory;
    readonly QualityController _qualityController;
    readonly ConditionalWeakTable<object, SmartObject> _objectMapper = [];

    readonly Lazy<Dictionary<Type, Type>> _smartTypeMapperLazy = new(() => typeof(SmartObjectManager).Assembly.GetTypes()
        .Where(type => type.IsSubclassOf(typeof(SmartObject)) && type.IsDefined(typeof(SmartObjectAttribute), inherit: false))
        .ToDictionary(type => type.GetCustomAttribute<SmartObjectAttribute>()!.Type));

    readonly Lazy<Dictionary<Type, Type>> _fromSmartTypeMapperLazy;

    public SmartObjectManager(SmartObject.Factory smartObjectFactory, QualityController qualityController)
    {
        (_smartObjectFactory, _qualityController) = (smartObjectFactory, qualityController);
        _fromSmartTypeMapperLazy = new(() => _smartTypeMapperLazy.Value.Flip());
        qualityController.QualityChanged.AddHandler(OnQualityChanged);
    }

    /// <summary>All handles as they are now.</summary>
    public IReadOnlyCollection<SmartObject> List => [.. _objectMapper.Select(pair => pair.Value)];

    /// <summary>The handle on an engine object; nothing for what has been destroyed.</summary>
    public SmartObject? Create(object? obj) => StageObjects.IsAlive(obj) ? _objectMapper.GetValue(obj!, Make) : null;

    /// <summary>The class of handles for exactly this class of engine objects.</summary>
    public Type ToSmartType(Type type) => _smartTypeMapperLazy.Value.GetValueOrDefault(type) ?? typeof(SmartObject<>).MakeGenericType(type);

    public Type FromSmartType(Type type) => type == typeof(SmartObject)
        ? typeof(SceneObject)
        : _fromSmartTypeMapperLazy.Value.GetValueOrDefault(type) ?? throw new KeyNotFoundException($"ToSmartType Failed: {type.FullName}");

    SmartObject Make(object obj)
    {
        var made = _smartObjectFactory(obj);
        _qualityController.Process(made);
        return made;
    }

    void OnQualityChanged()
    {
        foreach (var item in List)
            _qualityController.Process(item);
    }
}
