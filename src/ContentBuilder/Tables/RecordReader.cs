/*
 * Walks a JSON tree and a .NET type side by side: Read picks a case by the type and the token,
 * Record fills an object field by field, and the two call each other for nested rows. Meaning
 * decides from the record and field names whether a number must name a row or a string is a text
 * key. Faults are noted and don't stop the reading, so one run gathers those of a whole table.
 * UsedTexts and UsedPaths grow over all calls on the same reader.
 */
using System.Reflection;
using Newtonsoft.Json.Linq;

namespace Marrowby.ContentBuilder;

/// <summary>
/// Turns authored rows into the records that both ends of the wire know, in one language. Strict: every field must be there,
/// of its own type, and whatever it names must exist.
/// </summary>
public sealed class RecordReader(TableFiles tables, TextTable texts, Faults faults)
{
    /// <summary>Text keys that a table has used.</summary>
    public HashSet<string> UsedTexts { get; } = [];

    /// <summary>Paths of pictures and templates that a table has named, each with the place that named it first.</summary>
    public Dictionary<string, Place> UsedPaths { get; } = [];

    /// <summary>Reads a record or an array of records. What is faulty stays zero, and its fault is noted.</summary>
    public object? Read(Type type, JToken token, string file) => Read(type, token, file, type.Name, "", false);

    private object? Read(Type type, JToken token, string file, string record, string field, bool optional)
    {
        // Unwrapped first, so that the cases below see the plain type. Only nullable value types
        // take a JSON null here.
        if (Nullable.GetUnderlyingType(type) is { } inner)
        {
            return token.Type == JTokenType.Null ? null : Read(inner, token, file, record, field, optional);
        }

        if (type.IsArray && token is JArray list)
        {
            var array = Array.CreateInstance(type.GetElementType()!, list.Count);
            for (int i = 0; i < list.Count; i++)
            {
                // Elements keep the record and field of their list, so each number in
                // MstCostume.colors is sought in costumeColors.
                array.SetValue(Read(type.GetElementType()!, list[i], file, record, field, optional), i);
            }

            return array;
        }

        if (type.IsEnum && token.Type == JTokenType.String)
        {
            // IsDefined takes exact names only, while Parse would also accept a number written as
            // text, such as "3".
            if (Enum.IsDefined(type, (string)token!))
            {
                return Enum.Parse(type, (string)token!);
            }

            return Refuse($"\"{token}\" is none of {string.Join(", ", Enum.GetNames(type))}");
        }

        // The range is tested as long before the cast to int, so 3000000000 is refused at the end
        // of the method.
        if (type == typeof(int) && token.Type == JTokenType.Integer && (long)token is >= int.MinValue and <= int.MaxValue)
        {
            int number = (int)token;
            // A value's parent is its property, and the parent of that is the row, whose category
            // may choose the table: targetMstId of an MstAchievement names a city for
            // TradeVoyageSuccess and otherwise a facility. Inside a list this finds no row, so no
            // category counts. Zero passes only in fields that may be empty, such as
            // MstShop.mstSeriesId.
            if (Meaning.TableNamedBy(record, field, (token.Parent?.Parent as JObject)?["category"]?.ToString()) is { } table && !tables.Has(table, number) && !(optional && number == 0))
            {
                faults.Add(TableFiles.At(file, token), $"{field} names {number}, which is not in {table}");
            }

            return number;
        }

        // Whole numbers are taken too, so 2 need not be written as 2.0.
        if (type == typeof(double) && token.Type is JTokenType.Float or JTokenType.Integer)
        {
            return (double)token;
        }

        if (type == typeof(bool) && token.Type == JTokenType.Boolean)
        {
            return (bool)token;
        }

        if (type == typeof(string) && token.Type == JTokenType.String)
        {
            return Text((string)token!);
        }

        if (type == typeof(GameTime) && token.Type == JTokenType.String)
        {
            // Tried first, so that text which is no time becomes a fault and doesn't reach
            // GameTime.Parse.
            return DateTimeOffset.TryParse((string)token!, out _) ? GameTime.Parse((string)token!) : Refuse($"\"{token}\" is no time");
        }

        if (token is JObject row && !type.IsPrimitive && type != typeof(string))
        {
            return Record(type, row, file);
        }

        return Refuse($"{field} should be {(type.IsArray ? "a list" : $"of the kind {type.Name}")} and is {token.Type}");

        object? Refuse(string why)
        {
            faults.Add(TableFiles.At(file, token), why);
            // SetValue needs a value of the field's type. Nullables are already unwrapped here, so
            // a faulty int? becomes 0, not null.
            return type.IsValueType ? Activator.CreateInstance(type) : null;
        }

        string Text(string value)
        {
            if (Meaning.IsPath(value))
            {
                // Done for strings of every field, before the test for texts; TryAdd keeps the
                // first place.
                UsedPaths.TryAdd(value, TableFiles.At(file, token));
            }

            if (!Meaning.IsText(field))
            {
                return value;
            }

            if (value == "" && optional)
            {
                return value;
            }

            // Added before the search, so a key without a text counts as used as well.
            UsedTexts.Add(value);
            if (texts.Find(value) is { } text)
            {
                return text;
            }

            faults.Add(TableFiles.At(file, token), $"{field} names the text {value}, which is not in {texts.Name}");
            return value;
        }
    }

    private object Record(Type type, JObject row, string file)
    {
        object record = Activator.CreateInstance(type)!;
        var fields = type.GetFields(BindingFlags.Public | BindingFlags.Instance);
        foreach (var property in row.Properties())
        {
            // Checked in both directions, so a misspelt name shows twice: "titel" is no field, and
            // title is missing.
            if (fields.All(f => f.Name != property.Name))
            {
                faults.Add(TableFiles.At(file, property), $"{type.Name} has no field {property.Name}");
            }
        }

        foreach (var field in fields)
        {
            // Only an absent key ends here. A written null is a token of its own and goes on to
            // Read, which decides by the type.
            if (row[field.Name] is not { } value)
            {
                faults.Add(TableFiles.At(file, row), $"the field {field.Name} is missing");
            }
            else
            {
                field.SetValue(record, Read(field.FieldType, value, file, type.Name, field.Name, Meaning.MayBeEmpty(type.Name, field.Name)));
            }
        }

        return record;
    }
}
