/*
 * Compares one part of the face before and after a change and switches a marker on or off for each
 * thing that can differ: shape, main colour and, where there is a second gene, that gene's colour.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>A part of the new looks, marked where it differs from the old ones.</summary>
public class AfterDNAPartImage : DNAPartImage
{
    [Authored("The shape is new.")]
    private SceneObject changeMarker = null!;

    [Authored("The colour is new.")]
    private SceneObject changeMainColorMarker = null!;

    [Authored("The colour of the right eye is new.", Optional = true)]
    private SceneObject? changeSubColorMarker;

    public void MarkChanges(AvatarModel before, AvatarModel after)
    {
        var (old, now) = (MainGene(before), MainGene(after));
        changeMarker.SetActive(old.MstAvatarTraitId != now.MstAvatarTraitId);
        changeMainColorMarker.SetActive(old.MstAvatarTraitColorId != now.MstAvatarTraitColorId);
        // Without a second gene the optional marker isn't touched; with one, the marker must be
        // set.
        if (SubGene(before) is { } rightEye)
        {
            changeSubColorMarker!.SetActive(rightEye.MstAvatarTraitColorId != SubGene(after)!.MstAvatarTraitColorId);
        }
    }
}
