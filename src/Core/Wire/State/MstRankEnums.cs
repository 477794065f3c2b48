namespace Model;

/// <summary>What MstRank names on the wire. MstRank derives from this, so that its own name leads there too.</summary>
public abstract class MstRankEnums
{
    public enum Categories
    {
        Under = 0,
        Lower = 1,
        Middle = 2,
        Upper = 3,
        Rich = 4,
        Viscount = 5,
        Earl = 6,
        Wildgraf = 7,
        Waldgraf = 8,
        Raugraf = 9,
        Landgraf = 10,
        CategoryNum = 11,
        Burggraf = 12,
        Altgraf = 13,
        Reichsgraf = 14,
        Royal = 15,
        King = 16,
    }
}
