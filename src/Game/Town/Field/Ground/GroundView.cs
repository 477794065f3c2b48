using System.Globalization;
using System.Numerics;
using System.Text.Json;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>
/// The painted ground below the town. Only the pieces around the camera are there: those that come near are decoded ahead, so
/// that they stand when they are seen, and those left behind are given up.
/// </summary>
[LateRank(LateRanks.FigureOrder)]
public class GroundView : Component
{
    private const string description = "Field/Ground";
    private const string depths = "Ground/depth";

    /// <summary>Units around the view in which pieces come, and beyond which they go.</summary>
    private const float near = 100, far = 250;

    /// <summary>Seconds without a move of the camera, after which only what it sees is kept.</summary>
    private const double patience = 15;

    /// <summary>Frames after which a piece is decoded in the background.</summary>
    private const int decodingFrames = 3;

    private readonly List<Piece> pieces = [];
    private Material? water;
    private Box lastView;
    private double movedAt;

    /// <summary>Everything that the camera sees now is there.</summary>
    public bool IsReady => pieces.TrueForAll(piece => piece.IsShown || !piece.Box.Overlaps(IngameCamera.Instance.Camera.WorldBounds));

    /// <summary>Brings the pieces of an area at once. Those far from the camera go again at the end of the frame.</summary>
    public void Cover(in Box area)
    {
        foreach (var piece in pieces)
        {
            if (!piece.IsShown && piece.Box.Overlaps(area))
            {
                piece.IsComing = true;
                Show(piece);
            }
        }
    }

    protected override void OnCreated()
    {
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
            pieces.Add(new Piece(piece.GetProperty("texture").GetString()!, new Box(left, top - height, left + width, top), ulong.Parse(piece.GetProperty("wet").GetString()!, NumberStyles.HexNumber, CultureInfo.InvariantCulture)));
        }

        float wholeWidth = root.GetProperty("width").GetSingle(), wholeHeight = root.GetProperty("height").GetSingle();
        water = new Material(Shader.Find("Sprites/Water")!);
        water.SetTexture("_Depth", Resources.Load<Texture>(depths));
        water.SetVector("_DepthPlace", new Vector4(root.GetProperty("left").GetSingle(), root.GetProperty("top").GetSingle() - wholeHeight, 1 / wholeWidth, 1 / wholeHeight));
    }

    protected override void OnDestroyed()
    {
        foreach (var piece in pieces)
        {
            piece.Hide();
        }

        water?.Destroy();
    }

    /// <summary>What is seen must be there; of the rest one piece comes a frame. On the way into the town nothing comes faster.</summary>
    protected override void OnLateUpdate()
    {
        var view = IngameCamera.Instance.Camera.WorldBounds;
        ChooseAround(view);
        var mustShow = IngameController.Instance is not { Loaded: false };
        var hasTime = true;
        foreach (var piece in pieces)
        {
            if (!piece.IsComing || piece.IsShown)
            {
                continue;
            }

            if (mustShow && piece.Box.Overlaps(view))
            {
                Show(piece);
            }
            else if (hasTime && FrameClock.Count - piece.ComingSince > decodingFrames)
            {
                hasTime = false;
                Show(piece);
            }
        }
    }

    private void ChooseAround(in Box view)
    {
        if (!view.Equals(lastView))
        {
            (lastView, movedAt) = (view, FrameClock.Time);
        }

        var (coming, staying) = FrameClock.Time - movedAt > patience ? (view, view) : (Around(view, near), Around(view, far));
        foreach (var piece in pieces)
        {
            if (!piece.IsComing && piece.Box.Overlaps(coming))
            {
                (piece.IsComing, piece.ComingSince) = (true, FrameClock.Count);
                Resources.DecodeAhead<Texture>(piece.Texture);
            }
            else if (piece.IsShown && !piece.Box.Overlaps(staying))
            {
                piece.Hide();
            }
        }
    }

    private static Box Around(in Box view, float margin) => new(view.Left - margin, view.Bottom - margin, view.Right + margin, view.Top + margin);

    private void Show(Piece piece)
    {
        piece.IsShown = true;
        if (Resources.Load<Texture>(piece.Texture) is { } texture)
        {
            piece.Picture = texture;
            Add(piece, texture, ~piece.Wet, Material.Default);
            Add(piece, texture, piece.Wet, water!);
        }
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
        piece.Parts.Add(ground.Object);
    }

    private sealed class Piece(string texture, Box box, ulong wet)
    {
        public string Texture { get; } = texture;

        public Box Box { get; } = box;

        /// <summary>One bit for each cell with water in it.</summary>
        public ulong Wet { get; } = wet;

        public bool IsComing { get; set; }

        /// <summary>The frame in which its decoding began.</summary>
        public long ComingSince { get; set; }

        public bool IsShown { get; set; }

        public Texture? Picture { get; set; }

        public List<SceneObject> Parts { get; } = [];

        public void Hide()
        {
            (IsComing, IsShown) = (false, false);
            Picture?.Destroy();
            foreach (var part in Parts)
            {
                part.Destroy();
            }

            Parts.Clear();
        }
    }
}
