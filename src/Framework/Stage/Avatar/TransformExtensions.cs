/*
 * Maps a TransformType and a Dimension to one vector or number of a live bone or a stored
 * TransformData. The overloads that take a Property build on those for a type and for a vector.
 * Setting on a bone takes effect at once, while setting on a vector or a TransformData returns a
 * changed copy, which is lost unless the caller keeps it.
 */
using System.Numerics;
using Ginkgo;

namespace Quorvel.Stage.Avatar;

/// <summary>Reads and changes vectors, bones and rest poses by the names of their parts.</summary>
public static class TransformExtensions
{
    /// <summary>
    /// The enum's number is the index into the vector, so it has to be 0 to 2; the indexer throws
    /// on others.
    /// </summary>
    public static float Get(this Vector3 vector, Dimension dimension) => vector[(int)dimension];

    public static Vector3 Set(this Vector3 vector, Dimension dimension, float value)
    {
        vector[(int)dimension] = value;
        return vector;
    }

    /// <summary>
    /// Divides part by part: (2, 4, 1) gives (0.5, 0.25, 1), and a zero part gives infinity, not an
    /// exception.
    /// </summary>
    public static Vector3 Invert(this Vector3 vector) => Vector3.One / vector;

    public static Vector3 Get(this Transform node, TransformType type) => type switch
    {
        TransformType.Position => node.LocalPosition,
        TransformType.Rotation => node.LocalEulerAngles,
        _ => node.LocalScale,
    };

    public static void Set(this Transform node, TransformType type, Vector3 value)
    {
        switch (type)
        {
            case TransformType.Position:
                node.LocalPosition = value;
                break;
            case TransformType.Rotation:
                node.LocalEulerAngles = value;
                break;
            case TransformType.Scale:
                node.LocalScale = value;
                break;
        }
    }

    public static float Get(this Transform node, Property property) => node.Get(property.Type).Get(property.Dimension);

    /// <summary>
    /// The other two parts are read from the bone and written back along with the new one.
    /// </summary>
    public static void Set(this Transform node, Property property, float value) =>
        node.Set(property.Type, node.Get(property.Type).Set(property.Dimension, value));

    public static Vector3 Get(this TransformData data, TransformType type) => type switch
    {
        TransformType.Position => data.LocalPosition,
        TransformType.Rotation => data.LocalEulerAngles,
        _ => data.LocalScale,
    };

    /// <param name="global">In the world; of a size only the bone's own is known.</param>
    public static float Get(this TransformData data, Property property, bool global) => (global, property.Type) switch
    {
        (true, TransformType.Position) => data.Position.Get(property.Dimension),
        (true, TransformType.Rotation) => Angles.Of(data.Rotation).Get(property.Dimension),
        _ => data.Get(property.Type).Get(property.Dimension),
    };

    /// <summary>The same pose with another number in its own space.</summary>
    public static TransformData Set(this TransformData data, Property property, float value)
    {
        // World place and turn stay as they were in the copy, so a global read doesn't show this
        // change.
        var changed = data.Get(property.Type).Set(property.Dimension, value);
        return property.Type switch
        {
            TransformType.Position => data with { LocalPosition = changed },
            TransformType.Rotation => data with { LocalEulerAngles = changed },
            _ => data with { LocalScale = changed },
        };
    }
}
