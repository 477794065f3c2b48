/*
 * Duplicates a scene tree in two passes that share one map from source object to copy. CopyNode
 * first builds the nodes and blank components, then FillTree carries over authored fields through
 * CopyValue, which swaps references into the tree for their mapped copies. Settle then puts the
 * finished copy under its parent. The map is kept per thread for reuse, and field lists are cached
 * per class.
 */
using System.Collections;
using System.Collections.Concurrent;
using System.Reflection;

namespace Marrowby.Engine;

/// <summary>
/// Copies a tree, whether a stored template or a living object: nodes with their flags, components with their authored
/// fields. References within the tree point into the copy. Subscriptions, promises and running routines stay behind.
/// </summary>
public static class Copier
{
    /// <summary>
    /// AuthoredFields hands out the cached array itself, so a caller that changed it would alter
    /// later copies of that class.
    /// </summary>
    private static readonly ConcurrentDictionary<Type, FieldInfo[]> Fields = new();
    [ThreadStatic] private static Dictionary<object, object>? map;

    /// <summary>The authored fields of a class, inherited ones first.</summary>
    public static FieldInfo[] AuthoredFields(Type type) => Fields.GetOrAdd(type, static t =>
    {
        var found = new List<FieldInfo>();
        // Goes up class by class, since reflection on a derived class leaves out private fields of
        // its bases. Inserting at the front turns C : B : A into the fields of A, then B, then C.
        for (var c = t; c is not null && c != typeof(object); c = c.BaseType)
        {
            found.InsertRange(0, c.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly)
                .Where(f => f.IsDefined(typeof(AuthoredAttribute), false)));
        }

        return [.. found];
    });

    /// <summary>
    /// Copies the tree to a parent, or to the root of the current scene. Hooks of active parts run inside this call,
    /// after the whole copy stands. The copy keeps the source's local placement.
    /// </summary>
    public static SceneObject Copy(this SceneObject source, SceneObject? parent = null)
    {
        if (source.IsDestroyed)
        {
            throw new ObjectDisposedException(source.Name);
        }

        // Takes the spare map out of its slot, so that a copy started from an OnCopied hook finds
        // null and makes its own.
        var map = Copier.map ?? [];
        Copier.map = null;
        SceneObject copy;
        try
        {
            // All twins must exist before any field is filled; otherwise a reference to a later
            // sibling would miss the map and keep pointing into the source.
            copy = CopyNode(source, null, map);
            FillTree(source, map);
        }
        finally
        {
            // Runs on failure too, so no entries leak into the next copy or keep objects in
            // memory.
            map.Clear();
            Copier.map = map;
        }

        copy.Settle(parent);
        return copy;
    }

    /// <summary>Copies the tree of a component and gives the component's twin.</summary>
    public static T Copy<T>(this T source, SceneObject? parent = null) where T : Component
    {
        // Twins are equipped in the source's order, so the twin is found by position; the map is
        // already cleared by then.
        var index = source.Object.Components.IndexOf(source);
        return (T)source.Object.Copy(parent).Components[index];
    }

    private static SceneObject CopyNode(SceneObject source, SceneObject? parent, Dictionary<object, object> map)
    {
        var copy = source.Bare(parent);
        map.Add(source, copy);
        foreach (var component in source.Components)
        {
            if (component.IsDestroyed)
            {
                continue;
            }

            var twin = (Component)Activator.CreateInstance(component.GetType())!;
            // Set before Equip, which gives a component with an empty name the name of its node.
            twin.Name = component.Name;
            twin.Enabled = component.Enabled;
            copy.Equip(twin);
            map.Add(component, twin);
        }

        foreach (var child in source.Children)
        {
            CopyNode(child, copy, map);
        }

        return copy;
    }

    private static void FillTree(SceneObject source, Dictionary<object, object> map)
    {
        foreach (var component in source.Components)
        {
            // Components that CopyNode skipped as destroyed have no twin and are passed over.
            if (map.TryGetValue(component, out var twin))
            {
                Fill(component, (Component)twin, map);
            }
        }

        foreach (var child in source.Children)
        {
            FillTree(child, map);
        }
    }

    private static void Fill(Component source, Component copy, Dictionary<object, object> map)
    {
        foreach (var field in AuthoredFields(source.GetType()))
        {
            field.SetValue(copy, CopyValue(field.GetValue(source), map));
        }

        // This component's fields are complete here, but those of components later in the walk are
        // still blank.
        copy.OnCopied(source);
    }

    private static object? CopyValue(object? value, Dictionary<object, object> map)
    {
        switch (value)
        {
            case null or string or ValueType: return value;
            // Subscriptions belong to the source.
            case Delegate: return null;
            // Objects outside the tree, such as assets, aren't in the map and stay shared with the
            // source.
            case EngineObject: return map.GetValueOrDefault(value, value);
            case Array { Rank: 1 } array:
                var items = (Array)array.Clone();
                // The clone already holds value elements; only references need copying one by one.
                if (!array.GetType().GetElementType()!.IsValueType)
                {
                    for (var i = 0; i < items.Length; i++)
                    {
                        items.SetValue(CopyValue(items.GetValue(i), map), i);
                    }
                }

                return items;
            case IDictionary pairs when pairs.GetType().IsGenericType:
                var dictionary = (IDictionary)Activator.CreateInstance(pairs.GetType())!;
                foreach (DictionaryEntry pair in pairs)
                {
                    dictionary.Add(CopyValue(pair.Key, map)!, CopyValue(pair.Value, map));
                }

                return dictionary;
            case IList list when list.GetType().IsGenericType:
                var copy = (IList)Activator.CreateInstance(list.GetType())!;
                foreach (var item in list)
                {
                    copy.Add(CopyValue(item, map));
                }

                return copy;
        }

        var type = value.GetType();
        // Other classes, and arrays of higher rank, are shared, not copied.
        if (!type.IsDefined(typeof(AuthoredRecordAttribute), true))
        {
            return value;
        }

        if (map.TryGetValue(value, out var known))
        {
            return known;
        }

        var record = Activator.CreateInstance(type)!;
        // Entered before its fields are filled, so a record that refers back to itself ends the
        // recursion, and two fields sharing one record share one copy.
        map.Add(value, record);
        for (var t = type; t is not null && t != typeof(object); t = t.BaseType)
        {
            // Takes all instance fields of a record, not just the authored ones.
            foreach (var field in t.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly))
            {
                field.SetValue(record, CopyValue(field.GetValue(value), map));
            }
        }

        return record;
    }
}
