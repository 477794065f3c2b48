namespace Marrowby;

/// <summary>The name of an avatar on the field. It moves along, below all screens.</summary>
public class AvatarNamePlate : MessagePlate;
