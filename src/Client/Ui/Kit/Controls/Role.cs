namespace Brakmoor.Client.Ui.Kit;

/// <summary>Main: the one thing to do on a screen. Risk: leaves, sells or destroys. Done: collects or completes finished work.</summary>
public enum Role { Plain, Main, Risk, Done }
