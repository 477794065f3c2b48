#nullable disable // What the document leaves out stays null.

namespace Data;

/// <summary>The look of an event at sea.</summary>
public sealed class MstVoyageEventDetail
{
    public int id;
    public string name;
    public string assetPath;
    public string worldMapAssetPath;
}

/// <summary>A pirate ship with its crew.</summary>
public struct MstPirate
{
    public int id;
    public int shipDurability;
    public int shipVelocity;
    public MstPirateMember[] pirateMembers;
}

/// <summary>One pirate.</summary>
public sealed class MstPirateMember
{
    public int personality;
    public int intelligence;
    public int vitality;
    public int charm;
    public string name;
}

/// <summary>The curve a typhoon follows over the world map.</summary>
public struct MstTyphoonRoute
{
    public int id;
    public int x1;
    public int y1;
    public int x2;
    public int y2;
    public int x3;
    public int y3;
    public int minRadius;
    public int maxRadius;
}
