using System.Linq.Expressions;
using System.Reflection;

namespace Quorvel.Core.Reflection;

/// <summary>Reads and writes members that are named by a path such as <c>target => target.A.B</c>.</summary>
public static class PropertyEx
{
    public static object? GetProperty(this object target, PropertyInfo property) => property.GetValue(target);

    public static T? GetValue<T>(this PropertyInfo property, object source) => (T?)property.GetValue(source);

    /// <summary>The name of the path's last member.</summary>
    public static string GetName<T, TValue>(this T target, Expression<Func<T, TValue>> memberLambda) =>
        LastMember(memberLambda).Name;

    /// <summary>Reads the path's last member directly from the target.</summary>
    public static TValue? GetValue<T, TValue>(this T target, Expression<Func<T, TValue>> memberLambda) =>
        (TValue?)(LastMember(memberLambda) switch
        {
            PropertyInfo property => property.GetValue(target),
            var field => ((FieldInfo)field).GetValue(target),
        });

    /// <summary>Writes the path's last member directly on the target.</summary>
    public static void SetValue<T, TValue>(this T target, Expression<Func<T, TValue>> memberLambda, TValue value)
        where T : class
    {
        var member = LastMember(memberLambda);
        if (member is PropertyInfo property)
            property.SetValue(target, value);
        else
            ((FieldInfo)member).SetValue(target, value);
    }

    /// <summary>All properties of the path, from the parameter outward.</summary>
    public static IEnumerable<PropertyInfo> ToProperties<T, TValue>(this Expression<Func<T, TValue>> path)
    {
        var properties = new Stack<PropertyInfo>();
        var step = path.Body;
        while (step is MemberExpression { Member: PropertyInfo property, Expression: { } owner })
        {
            properties.Push(property);
            step = owner;
        }
        return step is ParameterExpression ? properties : throw new InvalidOperationException("Invalid Path Expression");
    }

    static MemberInfo LastMember(LambdaExpression path) =>
        path.Body is MemberExpression access ? access.Member : throw new Exception("Unsupported Expression Body Type");
}
