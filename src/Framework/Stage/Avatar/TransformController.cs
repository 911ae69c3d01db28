using Ginkgo;

namespace Quorvel.Stage.Avatar;

/// <summary>Binds a slider to one bone.</summary>
public sealed class TransformController(Controller controller, TransformHandler handler)
{
    readonly Entry[] properties = new Entry[Property.GetAll().Count];
    bool transformChildren, isEnabled = true;

    public Controller Controller => controller;
    public TransformHandler Handler { get; private set; } = handler;

    /// <summary>What it changes on the bone, by property.</summary>
    public IReadOnlyDictionary<Property, Entry> Properties => Entries.ToDictionary(entry => entry.Property);

    internal IReadOnlyList<Entry> Entries
    {
        get
        {
            for (var i = 0; properties[^1] == null; i++)
                properties[i] = new(this, Property.GetAll()[i]);
            return properties;
        }
    }

    /// <summary>Whether editors show its entries.</summary>
    public bool IsExpanded { get; set; }

    /// <summary>The bones below follow the change; otherwise they keep their pose.</summary>
    public bool TransformChildren
    {
        get => transformChildren;
        set
        {
            if (transformChildren == value)
                return;
            transformChildren = value;
            Handler.Update(this, UpdateHints.UpdatedTransformChildren);
        }
    }

    public bool IsEnabled
    {
        get => isEnabled;
        set
        {
            if (isEnabled == value)
                return;
            isEnabled = value;
            Handler.Update(this, UpdateHints.ToggledEnable);
        }
    }

    /// <summary>The bone; another one takes the binding over.</summary>
    public Transform Transform
    {
        get => Handler.Transform;
        set
        {
            var next = controller.AvatarController.Manager.Get(value);
            if (next == Handler)
                return;
            Handler.RemoveTransformController(this);
            Handler = next;
            Handler.AddTransformController(this);
        }
    }

    /// <summary>Every number of a bone's pose can be changed.</summary>
    public bool IsAvailable(Property property) => true;

    internal Entry EntryOf(TransformType type, Dimension dimension) => Entries[(int)type * 3 + (int)dimension];
}
