using Model;

namespace Marrowby;

/// <summary>Turns an id from the server or from another table into the row that it means.</summary>
public static class IModelListExtension
{
    /// <summary>The first model of that id, or null.</summary>
    public static T? FindById<T>(this List<T> models, int id)
        where T : class, IIdentifiedModel
    {
        for (var i = 0; i < models.Count; i++)
        {
            if (models[i].Id == id)
            {
                return models[i];
            }
        }

        return null;
    }

    /// <summary>Null for no id, even if a model has the id 0.</summary>
    public static T? FindById<T>(this List<T> models, int? id)
        where T : class, IIdentifiedModel => id.HasValue ? models.FindById(id.Value) : null;

    /// <summary>The first model of that id. Throws when there is none.</summary>
    public static T FetchById<T>(this List<T> models, int id)
        where T : class, IIdentifiedModel => models.FindById(id) ?? throw new Exception($"{id} not found");
}
