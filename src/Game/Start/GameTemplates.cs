/*
 * Fills the registries that template files are read against: layer names, features, component
 * types, and parsers that turn a template's text into values. GameStart.Read calls it before it
 * loads the shipped content.
 */
using System.Numerics;
using Marrowby.Engine;

namespace Marrowby;

public static class GameTemplates
{
    /// <summary>Lets template files name the game's components and each other. Call it before the first one is read.</summary>
    public static void Register()
    {
        GameLayers.Define();
        Features.Register();
        // Each type serves only to reach its assembly, which is what the catalogue takes.
        foreach (var floor in (ReadOnlySpan<Type>)[typeof(BaseUI), typeof(UserModel), typeof(TownFeature), typeof(TradeFeature), typeof(GameTemplates)])
        {
            ComponentCatalogue.Add(floor.Assembly);
        }

        TemplateValues.Register<Prefab>(Prefab.Read);
        TemplateValues.Register<PrefabUV>(static (text, context) => PrefabUV.Read(text, context));
        // "0,0;4,2" becomes an open path through (0, 0) and (4, 2); a point without exactly two
        // numbers throws.
        TemplateValues.Register<Path2D>(static (text, _) => new Path2D(Array.ConvertAll(text.Split(';'), static point => TemplateValues.Numbers(point) is [var x, var y] ? new Vector2(x, y) : throw new FormatException("Points are written as \"x,y;x,y\".")), loop: false));
        TemplateValues.Register<GridUV>(static (text, _) => TemplateValues.Numbers(text) is [var u, var v] ? new GridUV(u, v) : throw new FormatException("Two whole numbers are wanted."));
        AssetLoaders.Register(nameof(TerritoryTileData), new TerritoryTileDataLoader());
        UITheme.Register();
        LoadingIcon.Register();
        SeSoundEvent.Register();
        AwakeSeType.Register();
        // Only a function is stored here, because GameStart.Read loads the shipped content after
        // this method and the list draws on its templates.
        SharedDB.Shipped = static () =>
        [
            new UIDB(ShippedContent.Templates),
            SEDB.LoadShipped(),
            new TutorialAssetDB(ShippedContent.Templates),
            new FilterDB("TwirlFilter", "DistortionFilter", "ColorCorrection2DLutFilter", "CharactorLightingColorCorrectionFilter"),
        ];
    }
}
