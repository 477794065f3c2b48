/*
 * Gives animation code one way to get and set a field or property of a component, whatever its
 * type. Of makes one accessor for a component type and member and keeps it for later callers. The
 * generic class settles from TValue alone whether values travel in the Vector4 or as an object,
 * and builds its two typed delegates once, in the constructor. Prepare must run on a track of
 * assets before its things are written, because Write takes only values that already have the
 * member's type.
 */
using System.Collections.Concurrent;
using System.Numerics;
using System.Reflection;
using System.Reflection.Emit;
using System.Runtime.CompilerServices;

namespace Marrowby.Engine;

/// <summary>Reads and writes one member of a component class without boxing: numbers as a vector, all else as an object.</summary>
internal abstract class MemberAccess
{
    /// <summary>
    /// The component type is part of the key because the delegates are typed by it: a member
    /// inherited by two classes gets an accessor for each.
    /// </summary>
    private static readonly ConcurrentDictionary<(Type, MemberInfo), MemberAccess> Known = new();

    public abstract void Read(Component component, out Vector4 number, out object? thing);
    public abstract void Write(Component component, in Vector4 number, object? thing);
    public abstract void Prepare(AnimationTrack track);

    /// <summary>
    /// The member goes in as an argument so that the lambda can stay static and capture nothing.
    /// Two threads may both build an accessor, but one is kept and both callers get that one.
    /// </summary>
    public static MemberAccess Of(Type type, TemplateMember member) => Known.GetOrAdd((type, member.Member), static (key, found) =>
        (MemberAccess)Activator.CreateInstance(typeof(MemberAccess<,>).MakeGenericType(key.Item1, found.Type), found.Member)!, member);
}

internal sealed class MemberAccess<TComponent, TValue> : MemberAccess where TComponent : Component
{
    /// <summary>
    /// Floats fill the vector from X on, Whole and Flag use X alone, and Thing leaves the vector at
    /// zero.
    /// </summary>
    private enum Form { Floats, Whole, Flag, Thing }

    /// <summary>
    /// Worked out once for each closed generic type. An enum counts as whole only at four bytes,
    /// since it is reinterpreted as an int; a byte enum or a double ends as a Thing.
    /// </summary>
    private static readonly Form Kind =
        typeof(TValue) == typeof(int) || typeof(TValue).IsEnum && Unsafe.SizeOf<TValue>() == 4 ? Form.Whole
        : typeof(TValue) == typeof(bool) ? Form.Flag
        : IsFloats(typeof(TValue)) ? Form.Floats
        : Form.Thing;

    private readonly Func<TComponent, TValue> get;
    private readonly Action<TComponent, TValue> set;

    public MemberAccess(MemberInfo member)
    {
        if (member is PropertyInfo property)
        {
            // A property must have a setter; one without a getter can still be animated and reads
            // as the default.
            this.set = property.SetMethod!.CreateDelegate<Action<TComponent, TValue>>();
            this.get = property.GetMethod?.CreateDelegate<Func<TComponent, TValue>>() ?? (static _ => default!);
            return;
        }

        var field = (FieldInfo)member;
        // The last argument skips visibility checks, so private fields can be reached, and the
        // typed code spares the boxing of FieldInfo.GetValue.
        var get = new DynamicMethod("get", typeof(TValue), [typeof(TComponent)], typeof(TComponent), true);
        var code = get.GetILGenerator();
        code.Emit(OpCodes.Ldarg_0);
        code.Emit(OpCodes.Ldfld, field);
        code.Emit(OpCodes.Ret);
        this.get = get.CreateDelegate<Func<TComponent, TValue>>();
        var set = new DynamicMethod("set", null, [typeof(TComponent), typeof(TValue)], typeof(TComponent), true);
        code = set.GetILGenerator();
        code.Emit(OpCodes.Ldarg_0);
        code.Emit(OpCodes.Ldarg_1);
        code.Emit(OpCodes.Stfld, field);
        code.Emit(OpCodes.Ret);
        this.set = set.CreateDelegate<Action<TComponent, TValue>>();
    }

    /// <summary>A float, or a value of nothing but up to four of them: vectors and colours.</summary>
    private static bool IsFloats(Type type) =>
        type == typeof(float) || type is { IsValueType: true, IsPrimitive: false, IsEnum: false } && Unsafe.SizeOf<TValue>() <= 16
        && type.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic).All(static f => f.FieldType == typeof(float));

    public override void Read(Component component, out Vector4 number, out object? thing)
    {
        var value = get((TComponent)component);
        (number, thing) = (default, null);
        switch (Kind)
        {
            // The vector was zeroed first, so a Vector2 of (3, 4) reads as (3, 4, 0, 0).
            case Form.Floats: Unsafe.As<Vector4, TValue>(ref number) = value; break;
            case Form.Whole: number.X = Unsafe.As<TValue, int>(ref value); break;
            case Form.Flag: number.X = Unsafe.As<TValue, bool>(ref value) ? 1 : 0; break;
            default: thing = value; break;
        }
    }

    public override void Write(Component component, in Vector4 number, object? thing)
    {
        TValue value = default!;
        switch (Kind)
        {
            case Form.Floats: value = Unsafe.As<Vector4, TValue>(ref Unsafe.AsRef(in number)); break;
            // Halves go to the even neighbour: 2.5 gives 2 and 3.5 gives 4.
            case Form.Whole: Unsafe.As<TValue, int>(ref value) = (int)MathF.Round(number.X); break;
            case Form.Flag: Unsafe.As<TValue, bool>(ref value) = number.X >= 0.5f; break;
            default:
                // Null or an object of another class leaves the default, which clears a reference.
                if (thing is TValue fitting)
                {
                    value = fitting;
                }

                break;
        }

        set((TComponent)component, value);
    }

    public override void Prepare(AnimationTrack track)
    {
        if (Kind is not Form.Thing || typeof(TValue) == typeof(string) || track.Things is not { } things)
        {
            return;
        }

        for (var i = 0; i < things.Length; i++)
        {
            // The array is changed in place, and a second call passes over what is already loaded.
            if (things[i] is string name)
            {
                things[i] = name.Length == 0 ? null : Resources.Load(name, typeof(TValue));
            }
        }
    }
}
