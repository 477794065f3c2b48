using System.Runtime.CompilerServices;

namespace Model;

/// <summary>Turns the arrays of the master-data document into models.</summary>
internal static class MstRecords
{
    /// <summary>One model a record, in order. Throws when the document lacks the array.</summary>
    public static List<TModel> ToModels<TRecord, TModel>(
        this TRecord[] records,
        Func<TRecord, TModel> make,
        [CallerArgumentExpression(nameof(records))] string name = "")
    {
        if (records is null)
        {
            throw new InvalidDataException($"The master data lacks {name.Replace("data.", "")}.");
        }

        var models = new List<TModel>(records.Length);
        foreach (var record in records)
        {
            models.Add(make(record));
        }

        return models;
    }
}
