namespace Marrowby.Engine;

/// <summary>Draws shapes that aren't one sprite. It has no colour of its own: its material's colour tints it.</summary>
public abstract class MeshRenderer : Renderer;
