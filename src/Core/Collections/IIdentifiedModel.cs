namespace Model;

/// <summary>Every master-data row and client model that is looked up by id.</summary>
public interface IIdentifiedModel
{
    int Id { get; }
}
