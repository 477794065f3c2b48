namespace Marrowby;

public partial class AvatarModel
{
    // Reading the names of pictures.
    public partial class Resource
    {
        private const int indexPiece = 4;
        private const int keywordPiece = 5;
        private const int directionPiece = 6;
        private const string movement = "anime";

        /// <summary>
        /// The name under which a part is drawn, whatever its shape and colour: people who look different share movements.
        /// Throws for what is no name of a picture.
        /// </summary>
        public static string GenerateAvatarPartsKey(string assetPartsName)
        {
            var pieces = Split(assetPartsName, "AssetPartsNameではない");
            var (index, keyword) = (pieces[indexPiece], pieces[keywordPiece]);
            var part = keyword.StartsWith(movement, StringComparison.Ordinal)
                ? $"{movement}_{keyword[movement.Length..]}"
                : $"{keyword}_000_00";
            var direction = pieces.Length > directionPiece && pieces[directionPiece] != "" ? "_" + pieces[directionPiece] : "";
            return $"{PartsKeyPrefix(keyword)}_{index}_{part}{direction}";
        }

        /// <summary>Bodies are the same for all; everything else comes under the name of men.</summary>
        public static string PartsKeyPrefix(string? partsKeyword) => partsKeyword is "body" or "arm" or "leg" or "head" ? "b" : "m";

        public static bool IsPartsOf(string keyword, string assetPartsName)
        {
            var pieces = assetPartsName.Split('_');
            return pieces.Length > keywordPiece && pieces[keywordPiece] == keyword;
        }

        /// <summary>A picture of a movement that isn't its first.</summary>
        public static bool IsAnimeSubParts(string assetPartsName)
        {
            var pieces = assetPartsName.Split('_');
            return pieces.Length > directionPiece + 1 && pieces[keywordPiece].StartsWith(movement, StringComparison.Ordinal) && pieces[^2] != "0";
        }

        /// <summary>Front, back, left, right or centre by its first letter; empty when the name doesn't tell.</summary>
        public static string PartsDirection(string assetPartsName)
        {
            var pieces = assetPartsName.Split('_');
            return pieces.Length > directionPiece && pieces[directionPiece] is "F" or "B" or "L" or "R" or "C" ? pieces[directionPiece] : "";
        }

        public static bool IsFrontParts(string assetPartsName) => PartsDirection(assetPartsName) == "F";

        public static bool IsBackParts(string assetPartsName) => PartsDirection(assetPartsName) == "B";

        public static bool IsLeftParts(string assetPartsName) => PartsDirection(assetPartsName) == "L";

        public static bool IsRightParts(string assetPartsName) => PartsDirection(assetPartsName) == "R";

        public static bool IsCenterParts(string assetPartsName) => PartsDirection(assetPartsName) == "C";

        /// <summary>The common name of all pictures of a movement. Throws for what is no name of a picture.</summary>
        public static string NormalizePartsName(string assetPartsName)
        {
            var pieces = Split(assetPartsName, "AssetPartsNameではないかも");
            var kept = pieces[keywordPiece].StartsWith(movement, StringComparison.Ordinal) ? pieces.Length - 2 : pieces.Length;
            return string.Join('_', pieces, 0, kept);
        }

        private static string[] Split(string assetPartsName, string complaint)
        {
            var pieces = assetPartsName.Split('_');
            return pieces.Length > keywordPiece ? pieces : throw new ArgumentException($"{complaint} - {assetPartsName}");
        }
    }
}
