namespace Mosslight.Engine;

/// <summary>
/// A scene that is filled over several frames, so that the picture shown meanwhile goes on moving. Nobody notices before it is complete:
/// its objects are inactive until <see cref="Open"/>, and so no hook runs and nothing of it is drawn, touched or found.
/// </summary>
sealed class SceneBuild(Template template, Scene scene, Runtime runtime)
{
    /// <summary>How many objects are made in one frame, and how many of them the preparation of one component replaces.</summary>
    const int WorkPerFrame = 1000, Preparation = 1000;

    readonly TemplateCopy copy = template.BeginCopy();
    int prepared;

    public Scene Scene => scene;

    /// <summary>The share of the work that is done: every object is made, gets its values and is prepared.</summary>
    public float Progress => (copy.Done + prepared) / (3f * Math.Max(1, copy.Objects.Length));

    /// <returns>Whether the scene is complete.</returns>
    public bool Advance()
    {
        using var _ = runtime.Scenes.BuildIn(scene);
        if (!copy.Build(WorkPerFrame)) return false;
        for (int left = WorkPerFrame; left > 0 && prepared < copy.Objects.Length; prepared++)
            if (copy.Objects[prepared] is { } o && o.IsToBeActive) left -= Prepare(o);
        return prepared == copy.Objects.Length;
    }

    int Prepare(SceneObject o)
    {
        int work = 0;
        for (int i = 0; i < o.Components.Count; i++)
            if (o.Components[i] is IPreparing)
            {
                runtime.Lifecycle.Prepare(o.Components[i]);
                work += Preparation;
            }
        return work;
    }

    /// <summary>Shows the scene, now that every object is complete: the first hooks run.</summary>
    public void Open()
    {
        using var _ = runtime.Scenes.BuildIn(scene);
        scene.IsBuilding = false;
        foreach (var root in copy.Roots) root.Reveal();
        runtime.Lifecycle.Show([.. copy.Roots]);
    }
}
