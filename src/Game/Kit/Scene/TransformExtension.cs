/*
 * Finds a child of a scene object by part of its name, and sets scale or position by x and y
 * alone. The two static classes share a name but stand in different namespaces, so a caller
 * imports the namespace whose extension methods it needs. The overloads that take a vector for
 * local position and scale pass its parts to those that take two numbers.
 */
using System.Numerics;
using Marrowby.Engine;

namespace Marrowby
{
    public static class TransformExtension
    {
        /// <summary>The first direct child whose name contains the text.</summary>
        public static SceneObject? SearchTransformWithNameContaining(this SceneObject searchParent, string targetString)
        {
            foreach (var child in searchParent.Children)
            {
                // Case counts: "icon" does not match "Icon_1".
                if (child.Name.Contains(targetString, StringComparison.Ordinal))
                {
                    return child;
                }
            }

            return null;
        }
    }
}

namespace Brackwood
{
    /// <summary>Placement in the plane; the depth stays as it is.</summary>
    public static class TransformExtension
    {
        /// <summary>Sets the scale of the depth to 1.</summary>
        public static void SetLocalScale2D(this SceneObject node, float x, float y) => node.LocalScale = new Vector3(x, y, 1);

        /// <inheritdoc cref="SetLocalScale2D(SceneObject, float, float)"/>
        public static void SetLocalScale2D(this SceneObject node, Vector2 scale) => node.SetLocalScale2D(scale.X, scale.Y);

        public static void SetPositionY(this SceneObject node, float y) => node.Position = node.Position with { Y = y };

        /// <summary>
        /// The depth is read from the local position too, so that the two spaces never mix.
        /// </summary>
        public static void SetLocalPosition2D(this SceneObject node, float x, float y) =>
            node.LocalPosition = new Vector3(x, y, node.LocalPosition.Z);

        public static void SetLocalPosition2D(this SceneObject node, Vector2 position) =>
            node.SetLocalPosition2D(position.X, position.Y);

        public static void SetPosition2D(this SceneObject node, Vector2 position) =>
            node.Position = new Vector3(position, node.Position.Z);
    }
}
