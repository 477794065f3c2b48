namespace Marrowby;

/// <summary>The name of somebody on the field. It goes with him, below all screens.</summary>
public class AvatarNamePlate : MessagePlate;
