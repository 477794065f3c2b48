/*
 * Builds the town's ground from a JSON description. OnCreated turns the description into a list of
 * pieces and prepares the water material, then OnStarted runs a routine that loads one texture at
 * a time. Each loaded piece becomes one or two scene objects, since its dry and wet cells are
 * drawn with different materials. IsReady reads the same list, so a piece counts as there once
 * Show has marked it.
 */
using System.Collections;
using System.Globalization;
using System.Numerics;
using System.Text.Json;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>
/// The painted ground below the town. It comes in pieces, those before the camera first; the others follow while the town is
/// already shown.
/// </summary>
public class GroundView : Component
{
    private const string description = "Field/Ground";
    private const string depths = "Ground/depth";

    private readonly List<Piece> pieces = [];
    private Material? water;

    /// <summary>Everything that the camera sees now is there.</summary>
    public bool IsReady => pieces.TrueForAll(piece => piece.IsShown || !piece.Box.Overlaps(IngameCamera.Instance.Camera.WorldBounds));

    protected override void OnCreated()
    {
        // Without a description the list stays empty, so IsReady is true at once and the loading
        // routine ends without work.
        if (Resources.Load<TextAsset>(description) is not { } text)
        {
            Log.Error($"There is no '{description}': the town has no ground.");
            return;
        }

        using var document = JsonDocument.Parse(text.Text);
        var root = document.RootElement;
        float width = root.GetProperty("pieceWidth").GetSingle(), height = root.GetProperty("pieceHeight").GetSingle();
        foreach (var piece in root.GetProperty("pieces").EnumerateArray())
        {
            float left = piece.GetProperty("x").GetSingle(), top = piece.GetProperty("y").GetSingle();
            // The y of a piece is its upper edge: y 10 with a height of 4 gives a box from 6 to
            // 10. The wet cells are a hexadecimal number without prefix, so "8001" sets bits 0 and
            // 15.
            pieces.Add(new Piece(piece.GetProperty("texture").GetString()!, new Box(left, top - height, left + width, top), ulong.Parse(piece.GetProperty("wet").GetString()!, NumberStyles.HexNumber, CultureInfo.InvariantCulture)));
        }

        float wholeWidth = root.GetProperty("width").GetSingle(), wholeHeight = root.GetProperty("height").GetSingle();
        water = new Material(Shader.Find("Sprites/Water")!);
        water.SetTexture("_Depth", Resources.Load<Texture>(depths));
        // Lower left corner of the whole ground, then one divided by its size: a top of 20 and a
        // height of 50 give -30 and 0.02.
        water.SetVector("_DepthPlace", new Vector4(root.GetProperty("left").GetSingle(), root.GetProperty("top").GetSingle() - wholeHeight, 1 / wholeWidth, 1 / wholeHeight));
    }

    protected override void OnStarted() => StartRoutine(LoadPieces());

    protected override void OnDestroyed() => water?.Destroy();

    /// <summary>One after the other: two at once would only make the nearer one wait.</summary>
    private IEnumerator LoadPieces()
    {
        // A copy, because loaded pieces are taken out of it while IsReady still needs the full
        // list.
        var waiting = new List<Piece>(pieces);
        while (waiting.Count > 0)
        {
            var camera = IngameCamera.Instance;
            var center = new Vector2(camera.Object.Position.X, camera.Object.Position.Y);
            // False sorts before true, so pieces in view come first and distance decides among
            // equals. The choice is made anew after each load, so it follows a moving camera.
            var next = waiting.MinBy(piece => (!piece.Box.Overlaps(camera.Camera.WorldBounds), Vector2.Distance(piece.Box.Center, center)))!;
            // The best candidate being out of view means that no waiting piece is in view. Without
            // a controller instance the pattern fails and loading goes on.
            if (IngameController.Instance is { Loaded: false } && !next.Box.Overlaps(camera.Camera.WorldBounds))
            {
                // The town needs the time for what the player will see first.
                yield return null;
                continue;
            }

            waiting.Remove(next);
            var load = Resources.LoadAsync<Texture>(next.Texture);
            yield return load;
            if (load.Result is { } texture)
            {
                Show(next, texture);
            }
        }
    }

    private void Show(Piece piece, Texture texture)
    {
        // The two masks complement each other, so each of the 64 cells is drawn exactly once. With
        // Wet 0 the first call takes all cells and the second adds nothing.
        Add(piece, texture, ~piece.Wet, Material.Default);
        Add(piece, texture, piece.Wet, water!);
        piece.IsShown = true;
    }

    private void Add(Piece piece, Texture texture, ulong cells, Material material)
    {
        if (cells == 0)
        {
            return;
        }

        var ground = new SceneObject(piece.Texture, Object).AddComponent<GroundPiece>();
        ground.SortingLayer = OrderInLayerManager.GroundLayerName;
        ground.SharedMaterial = material;
        ground.Initialize(texture, piece.Box, cells);
    }

    private sealed class Piece(string texture, Box box, ulong wet)
    {
        public string Texture { get; } = texture;

        public Box Box { get; } = box;

        /// <summary>One bit for each cell with water in it.</summary>
        public ulong Wet { get; } = wet;

        public bool IsShown { get; set; }
    }
}
