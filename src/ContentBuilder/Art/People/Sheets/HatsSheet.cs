/*
 * Prints a grid with one row for each costume that includes a hat and two columns, front and back
 * view, for each hairdo. HairSheet.Read supplies the hair; the dolls are built in parallel,
 * costume by costume, and the drawing loop finds them again by index alone.
 */
namespace Marrowby.ContentBuilder.People;

/// <summary>Every costume with a hat over all hair of its gender: nothing may stick out.</summary>
public static class HatsSheet
{
    private const int Tile = 110, Row = 150;
    private const float Size = 0.3f;

    public static void Save(string path, bool isMale)
    {
        var (fronts, backs, sets) = HairSheet.Read(isMale);
        (Hairdo Front, BackHair Back)[] hair = [.. fronts.Select((front, i) => (front, backs[i % backs.Length])), .. sets];
        Costume[] costumes = [.. (isMale ? Catalogue.MenCostumes : Catalogue.WomenCostumes).Where(costume => costume.Garments.Any(garment => garment is Hat))];
        var plain = new Person(isMale, 25) { Eyes = new(42, 52) { Lashes = isMale ? 0 : 2 }, HairColor = "#9A5230" };
        var dolls = costumes.SelectMany(costume => hair.Select(one => plain with { Costume = costume, FrontHair = one.Front, BackHair = one.Back }))
            .AsParallel().AsOrdered().Select(person => new Doll(person, 0.6f)).ToArray();
        Sheet.Save(path, hair.Length * 2 * Tile, costumes.Length * Row, canvas =>
        {
            canvas.Clear(SKColor.Parse("#CBE3B2"));
            for (int i = 0; i < dolls.Length * 2; i++)
            {
                // Here i counts views, two to a doll. With 3 hairdos, i = 7 is row 1, column 1:
                // doll 3, seen from behind.
                float x = (i % (hair.Length * 2) + 0.5f) * Tile, y = i / (hair.Length * 2) * Row;
                canvas.Save();
                canvas.ClipRect(new(x - Tile / 2f, y, x + Tile / 2f, y + Row - 4));
                dolls[i / 2].Draw(canvas, x, y + Row + 46, Size, Everyday.Idle.At(0), i % 2 == 0 ? View.Front : View.Back);
                canvas.Restore();
            }
        });
    }
}
