using R3;
using Vowline.StreamBridge;
using Lesson = Marrowby.SupplementalTutorialModel.Categories;

namespace Marrowby;

// What the player has reached and hasn't been told about yet.
public partial class AfterLoadFlow
{
    private bool hasStartedParade;

    private static bool IsParadeStarted => Game.User.ParadeBundle.Parade is { IsStarted: true };

    private Promise<Unit> ShowSupplementalTutorial()
    {
        FlowProgress = Progress.Supplemental;
        var rank = Game.User.Rank.Level;
        var lessons = new List<Lesson>();
        if (rank >= SupplementalTutorialModel.SHOW_MAID_APPEARED_RANK)
        {
            lessons.Add(Lesson.MaidAppeared);
        }

        if (rank >= Game.Config.University.requiredRank)
        {
            lessons.Add(Lesson.University);
        }

        var done = new Deferred<Unit>();
        TutorialManager.Instance.ShowInOrderSupplementalTutorial(lessons, () => done.Resolve(Unit.Default));
        return done;
    }

    /// <summary>Explains the harbour, once. Resolves when the player has left the ship's screens again.</summary>
    private Promise<Unit> ShowTradeTutorial()
    {
        FlowProgress = Progress.TradeTutorial;
        if (SequenceTradeUnlockTutorial.QueueOnce() is null)
        {
            return UnitPromise.Resolved;
        }

        SequenceManager.Instance.StartSequence();
        return Run(WaitForSequences());
    }

    /// <summary>Shows how a parade has ended while the player was away.</summary>
    private Promise<Unit> ShowPendingEvent()
    {
        FlowProgress = Progress.PendingEvent;
        var wasStarted = IsParadeStarted;
        return IngameController.Parade?.ShowPendingEvent().Done(_ => hasStartedParade = IsParadeStarted && !wasStarted) ?? UnitPromise.Resolved;
    }

    private static void NotifyReceivableEventReward()
    {
        IngameController.Gifted?.ShowReceivableReward();
        IngameController.Business?.ShowReceivableReward();
        IngameController.Balloon?.ShowReceivableReward();
        IngameController.Parade?.ShowReceivableReward();
    }

    /// <summary>Explains what the player can do in a friend's town. In a stranger's town there is nothing to explain.</summary>
    private static Promise<Unit> ShowOtherHomeTutorial()
    {
        if (SceneContext.IsWatcher)
        {
            return UnitPromise.Resolved;
        }

        var done = new Deferred<Unit>();
        TutorialManager.Instance.Insert(Lesson.GotoNeighbor, ChopTrees, true);
        return done;

        void ChopTrees() => TutorialManager.Instance.Insert(
            Lesson.NeighborTreeChopDown, () => done.Resolve(Unit.Default), Game.User.Level >= SupplementalTutorialModel.SHOW_NEIGHBOR_TREE_CHOP_DOWN_LEVEL);
    }
}
