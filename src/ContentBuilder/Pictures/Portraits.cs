using Data;
using Marrowby.ContentBuilder.People;
using Model;

namespace Marrowby.ContentBuilder;

/// <summary>Small pictures of people: costumes on dummies, traits on a sample face, and whoever stands in a list.</summary>
public static class Portraits
{
    private const float Box = 96, Scale = 1.5f, Print = 0.42f;

    public static AtlasPicture Maid(string name) => Head(name, Household.Maid);

    /// <summary>Thumbnails of all costumes, a table for the colours of each, and of all traits.</summary>
    public static IEnumerable<Recipe> Recipes(Mst mst)
    {
        foreach (var costume in mst.costumes.DistinctBy(c => (c.gender, c.imagePath)))
        {
            bool isMale = costume.gender == AvatarModelEnums.Gender.Male;
            int number = int.Parse(costume.imagePath);
            var worn = isMale ? Catalogue.MenCostumes : Catalogue.WomenCostumes;
            if (number > worn.Count) continue;
            int[] colours = [.. mst.costumes.Where(c => c.gender == costume.gender && c.imagePath == costume.imagePath).SelectMany(c => c.colors).Distinct()
                .Select(id => int.Parse(mst.costumeColors.First(colour => colour.id == id).imagePath))];
            yield return Recipe($"{(isMale ? 'm' : 'f')}{number:0000}", string.Join(' ', colours), (name, folder) => Costume(name, folder, isMale, worn[number - 1], colours));
        }

        foreach (var trait in mst.avatarTraits)
            foreach (bool isMale in new[] { true, false })
            {
                var (word, suffix) = WordOf(trait.category);
                int number = int.Parse(isMale ? trait.maleImagePath : trait.femaleImagePath);
                if (Wearing(isMale, trait.category, number) is { } person)
                    yield return Recipe($"{(isMale ? 'm' : 'f')}_0_{word}_{number:000}_00{suffix}_thumb", "", (name, _) => Trait(name, word, person, suffix == "_B" ? View.Back : View.Front));
            }
    }

    private static Recipe Recipe(string name, string inputs, Func<string, string, IEnumerable<BundleDraft>> make) =>
        new($"thumbnail {name}", Sources.People + Sources.Bundles + inputs, () => make(name, $"assetbundles/thumbnail/costume/{name}"));

    private static (string Word, string Suffix) WordOf(MstAvatarTraitEnums.Categories category) => category switch
    {
        MstAvatarTraitEnums.Categories.Face => ("head", ""),
        MstAvatarTraitEnums.Categories.FrontHair => ("hair", "_F"),
        MstAvatarTraitEnums.Categories.BackHair => ("hair", "_B"),
        _ => (category.ToString().ToLowerInvariant(), ""),
    };

    private static IEnumerable<BundleDraft> Costume(string name, string folder, bool isMale, Costume costume, int[] colours)
    {
        var dummy = (isMale ? Mannequins.Man : Mannequins.Woman) with { Costume = costume };
        AtlasPicture[] pictures = [.. colours.Select(colour => Whole($"{name}_{colour:00}_thumb", dummy with { CostumeColor = Dyes.Cloth(colour) }))];
        var table = new BundleDraft($"{folder}/{name}_thumb.vbundle");
        table.AddTable($"{name}_thumb", pictures);
        yield return table;
        var leader = new BundleDraft($"{folder}/{name}_leader_thumb.vbundle");
        leader.AddAtlas(name, [pictures[0] with { Name = $"{name}_leader_thumb" }]);
        yield return leader;
    }

    private static IEnumerable<BundleDraft> Trait(string name, string word, Person person, View view)
    {
        var draft = new BundleDraft($"assetbundles/thumbnail/traits/{word}/{name.ToLowerInvariant()}.vbundle");
        draft.AddAtlas("thumb", [Head(name, person, view)]);
        yield return draft;
    }

    /// <summary>A plain young face with one trait of the tables; null when nobody has painted it.</summary>
    private static Person? Wearing(bool isMale, MstAvatarTraitEnums.Categories category, int number)
    {
        int i = number - 1;
        var plain = new Person(isMale, 22)
        {
            FrontHair = FrontHair.Bald, BackHair = BackHair.Bald, Eyes = new() { Lashes = isMale ? 0 : 2 },
            Costume = isMale ? Wardrobe.Gardener : Wardrobe.TownDress,
        };
        var combed = plain with { FrontHair = isMale ? FrontHair.Swept : FrontHair.Fringe, BackHair = isMale ? BackHair.Short : BackHair.Bob };
        return category switch
        {
            MstAvatarTraitEnums.Categories.Face when i < Catalogue.Heads.Count => combed with { Head = Catalogue.Heads[i] },
            MstAvatarTraitEnums.Categories.Eye when i < Catalogue.Eyes.Count => combed with { Eyes = Catalogue.Eyes[i] with { Lashes = isMale ? 0 : 2 } },
            MstAvatarTraitEnums.Categories.EyeBrow when i < Catalogue.Brows.Count => combed with { Brows = Catalogue.Brows[i] },
            MstAvatarTraitEnums.Categories.Mouth when i < Enum.GetValues<Mouth>().Length => combed with { Mouth = (Mouth)i },
            MstAvatarTraitEnums.Categories.Beard when isMale && number < Enum.GetValues<Beard>().Length => combed with { Beard = (Beard)number },
            MstAvatarTraitEnums.Categories.FrontHair when i < Catalogue.FrontHairs.Count => plain with { FrontHair = Catalogue.FrontHairs[i] },
            MstAvatarTraitEnums.Categories.BackHair when number > 100 && number - 101 < Catalogue.BackHairs.Count => plain with { BackHair = Catalogue.BackHairs[number - 101] },
            _ => null,
        };
    }

    private static AtlasPicture Whole(string name, Person person) => Draw(name, person, 92, 0.16f, View.Front);

    private static AtlasPicture Head(string name, Person person, View view = View.Front) => Draw(name, person, 144, 0.27f, view);

    private static AtlasPicture Draw(string name, Person person, float foot, float size, View view)
    {
        var doll = new Doll(person, Print);
        return new(name, Scaled.Draw(Box, Box, Scale, canvas => doll.Draw(canvas, Box / 2, foot, size, Everyday.Idle.At(0), view)), Scale);
    }
}
