global using Brakmoor.Client.Core;
global using Brakmoor.Engine;
global using Brakmoor.Engine.Input;
global using Brakmoor.Engine.Mathematics;
global using Brakmoor.Engine.Scenes;
global using Brakmoor.Engine.Ui;
