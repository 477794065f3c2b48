using System.Text.Json;
using Data;
using Marrowby.ContentBuilder.People;
using Model;

namespace Marrowby.ContentBuilder;

/// <summary>
/// All of which people are made: for each trait and costume of the tables a bundle a colour, named as the client asks for it
/// (AvatarTraits/f/eye/012/f_eye_012_c03), and the finished looks of the fixed cast.
/// </summary>
public static class FigurePictures
{
    public static IEnumerable<Recipe> Recipes(Mst mst)
    {
        var parts = Catalogue.Bundles().ToDictionary(part => (part.Owner, part.Word, part.Trait));

        // Both halves of a set of hair lie in one bundle.
        foreach (var trait in mst.avatarTraits.DistinctBy(row => (WordOf(row.category), row.maleImagePath, row.femaleImagePath)))
        {
            string word = WordOf(trait.category);
            var colours = ColoursOf(mst, trait.category);
            foreach (var (owner, path) in new[] { ('m', trait.maleImagePath), ('f', trait.femaleImagePath) })
            {
                if (owner == 'm' || word != "beard")
                {
                    yield return Trait(parts.GetValueOrDefault((owner, word, path)), owner, word, path, colours);
                }
            }
        }

        foreach (char owner in new[] { 'm', 'f' })
        {
            yield return Trait(parts[(owner, "base", "0")], owner, "base", "0", ColoursOf(mst, MstAvatarTraitEnums.Categories.Face));
        }

        foreach (var costume in mst.costumes.GroupBy(c => (Owner: c.gender == AvatarModelEnums.Gender.Male ? 'm' : 'f', c.imagePath)))
        {
            var colours = mst.costumeColors.Where(colour => costume.Any(c => c.colors.Contains(colour.id)))
                .Select(colour => (colour.imagePath, Dyes.Costume(int.Parse(colour.imagePath)))).ToArray();
            yield return Trait(parts.GetValueOrDefault((costume.Key.Owner, "costume", costume.Key.imagePath)), costume.Key.Owner, "costume", costume.Key.imagePath, colours);
        }

        yield return Recipe("babies", "", () => [Babies(parts, ColoursOf(mst, MstAvatarTraitEnums.Categories.FrontHair))]);
        yield return Recipe("cast", "", Cast);
    }

    private static Recipe Recipe(string name, string inputs, Func<IEnumerable<BundleDraft>> make) => new(name, Sources.People + Sources.Bundles + inputs, make);

    private static string WordOf(MstAvatarTraitEnums.Categories category) => category switch
    {
        MstAvatarTraitEnums.Categories.Face => "head",
        MstAvatarTraitEnums.Categories.Eye => "eye",
        MstAvatarTraitEnums.Categories.EyeBrow => "eyebrow",
        MstAvatarTraitEnums.Categories.Mouth => "mouth",
        MstAvatarTraitEnums.Categories.Beard => "beard",
        _ => "hair",
    };

    /// <summary>Brows and beard have the colour of the hair.</summary>
    private static (string Path, Dye Dye)[] ColoursOf(Mst mst, MstAvatarTraitEnums.Categories category)
    {
        var asked = category is MstAvatarTraitEnums.Categories.Face or MstAvatarTraitEnums.Categories.Eye or MstAvatarTraitEnums.Categories.Mouth
            ? category : MstAvatarTraitEnums.Categories.FrontHair;
        return [.. mst.avatarTraitColors.Where(c => c.category == asked).Select(c => (c.imagePath, Dyes.Trait(asked, c.rgb)))];
    }

    /// <summary>A trait that nothing is drawn for, such as no beard at all, has empty bundles.</summary>
    private static Recipe Trait(PartBundle? part, char owner, string word, string path, (string Path, Dye Dye)[] colours)
    {
        string name = $"{owner}_{word}_{path}";
        return Recipe(name, string.Concat(colours.Select(c => $" {c.Path} {c.Dye}")), () =>
            from print in part is null ? PrintedFigure.Suffixes.Select(suffix => new PrintedFigure(suffix, 1, [])) : PrintedFigure.Print(part.Pattern)
            from colour in colours
            select Table(print, colour.Path, colour.Dye)) with
        {
            Offers = [.. from suffix in PrintedFigure.Suffixes from colour in colours select FileOf(colour.Path, suffix)],
        };

        string AssetOf(string colour, string suffix) => $"{name}_c{colour}{suffix}";

        string FileOf(string colour, string suffix) => $"{ContentBuild.Downloads}avatartraits/{owner}/{word}/{path}/{AssetOf(colour, suffix)}.vbundle";

        BundleDraft Table(PrintedFigure print, string colour, Dye dye)
        {
            var draft = new BundleDraft(FileOf(colour, print.Suffix));
            draft.AddTable(AssetOf(colour, print.Suffix), print.Coloured(dye, key => $"{name}_{int.Parse(colour):00}_{PieceName(key)}"));
            return draft;
        }
    }

    /// <summary>View, part word and position: m_0_hair_000_00_F becomes 0_hair_F, and the moving m_0_anime_hat_2_120 becomes 0_animehat_2_120.</summary>
    private static string PieceName(string key)
    {
        string[] field = key.Split('_');
        return field[2] == "anime" ? string.Join('_', [field[1], "anime" + field[3], .. field[4..]]) : string.Join('_', [field[1], field[2], .. field[5..]]);
    }

    /// <summary>The few pieces of babies, whose names are fixed: hair in all colours, a mouth, and swaddling clothes, 00 for boys and 01 for girls.</summary>
    private static BundleDraft Babies(Dictionary<(char, string, string), PartBundle> parts, (string Path, Dye Dye)[] hair)
    {
        var draft = new BundleDraft("resources/babies.bundle");
        var looks = hair.Select(h => ("hair", int.Parse(h.Path), h.Dye)).Append(("mouth", 0, Dyes.Trait(MstAvatarTraitEnums.Categories.Mouth, 0xD9583F)))
            .Append(("costume", 0, Dyes.Costume(1))).Append(("costume", 1, Dyes.Costume(6)));
        foreach (var print in new[] { 0, 1 })
        {
            var pictures = looks.SelectMany(look => PrintedFigure.Print(parts[('b', look.Item1, "000")].Pattern).ElementAt(print)
                .Coloured(look.Item3, key => $"Figures/Baby{(print == 0 ? "" : "_field")}/b_{look.Item1}_000_{look.Item2:00}_{PieceName(key)}")).DistinctBy(p => p.Name);
            draft.AddTable(print == 0 ? "Figures/Baby" : "Figures/Baby_field", [.. pictures]);
        }

        return draft;
    }

    /// <summary>
    /// The finished pictures of one person. Each person has separate bundles, because only few of many are seen at a time. Those
    /// of the large pictures that are seen go onto pages; the small ones are all in one texture.
    /// </summary>
    public static BundleDraft[] Tables(string name, Pattern pattern, Dye dye, float size = 1) => [.. PrintedFigure.Print(pattern, size).Select(print =>
    {
        string table = name + print.Suffix;
        var draft = new BundleDraft($"resources/{table}.bundle");
        draft.AddTable(table, print.Coloured(dye, key => $"{table}/{key}"), table == name ? name : null);
        return draft;
    })];

    /// <summary>Bundles of all people who aren't made from traits, and of what hands hold and feelings show.</summary>
    private static IEnumerable<BundleDraft> Cast()
    {
        var roles = CastBook.All.Concat(CastBook.Jumbos).Select(role => ($"AvatarAtlasHolder/{role.Atlas}", role.Person.Cut(), role.Person.Dye(), role.Size))
            .Append(("Figures/Things", PropBox.Pictures, Dye.None, 1)).ToArray();
        var drafts = new BundleDraft[roles.Length][];
        Parallel.For(0, roles.Length, i =>
        {
            var (name, pattern, dye, size) = roles[i];
            drafts[i] = Tables(name, pattern, dye, size);
        });
        var statures = new BundleDraft("resources/statures.bundle");
        statures.Add("Data", "AvatarAtlasHolder/Statures", ".json", JsonSerializer.SerializeToUtf8Bytes(
            CastBook.All.Concat(CastBook.Jumbos).ToDictionary(role => role.Atlas, role => role.Person.Stature)));
        return drafts.SelectMany(d => d).Append(statures);
    }
}
