using System.Text.RegularExpressions;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>A pack of crystals as the platform's store offers it.</summary>
public partial class InAppProduct(StoreProduct product)
{
    public readonly string productId = product.Id;
    public readonly string title = WithoutAppName(product.Title);
    public readonly string description = product.Description;

    /// <summary>The price as the store shows it, with its currency.</summary>
    public readonly string price = product.Price;
    public readonly string currencyCode = product.Currency;

    /// <summary>Null for a pack that the tables lack.</summary>
    public Model.MstInAppProduct? Mst => Model.MstInAppProduct.FindByProductID(productId);

    public string IconPath => Mst?.AssetPath ?? "Icons/Purchase/ChargeIcon01";

    /// <summary>Stores put the game's name behind every title.</summary>
    private static string WithoutAppName(string title)
    {
        var ending = LastParenthesis().Match(title);
        var name = ending.Success ? Parenthesis().Matches(ending.Value) : null;
        return name is { Count: > 0 } ? title.Replace(name[^1].Value, "", StringComparison.Ordinal) : title;
    }

    [GeneratedRegex(@"\([^\)]*\)$")]
    private static partial Regex LastParenthesis();

    [GeneratedRegex(@"\([^(]*")]
    private static partial Regex Parenthesis();
}
