namespace Marrowby;

/// <summary>A plain cover.</summary>
public class ScreenTransition : TransitionBase;
